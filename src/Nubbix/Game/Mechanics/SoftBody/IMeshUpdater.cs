namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>Moves the vertices of a soft body by one fixed step.</summary>
public interface IMeshUpdater
{
    void Step(UpdatableMeshData data, float seconds);
}
