namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>Advances the vertices of a soft body by one frame.</summary>
public interface IMeshUpdater
{
    void Step(float seconds);
}
