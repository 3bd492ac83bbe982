using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>Holds patches of skin at an offset from their place.</summary>
public interface IVerticesPinner
{
    int PinGroup(IReadOnlyList<int> vertices, Vector3 offset);
    void UpdateGroupOffset(int groupId, Vector3 offset);
    void UnpinGroup(int groupId);
}
