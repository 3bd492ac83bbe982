using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>Pins groups of vertices at an offset from their rest position.</summary>
public interface IVerticesPinner
{
    int PinGroup(IReadOnlyList<int> vertices, Vector3 offset);
    void UpdateGroupOffset(int groupId, Vector3 offset);
    void UnpinGroup(int groupId);
}
