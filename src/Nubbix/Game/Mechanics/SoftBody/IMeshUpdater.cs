namespace Nubbix.Game.Mechanics.SoftBody;

/// Moves the vertices of a soft body by one fixed step.
public interface IMeshUpdater
{
    void Step(UpdatableMeshData data, float seconds);
}
