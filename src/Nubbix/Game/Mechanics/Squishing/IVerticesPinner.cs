using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>Grabs groups of vertices and pulls each by an offset from the place where it was grabbed.</summary>
public interface IVerticesPinner
{
    int PinGroup(IReadOnlyList<int> vertices, Vector3 offset);
    void UpdateGroupOffset(int groupId, Vector3 offset);
    void UnpinGroup(int groupId);
}
