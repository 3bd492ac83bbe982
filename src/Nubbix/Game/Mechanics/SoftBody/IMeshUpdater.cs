namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>Moves the vertices of a soft body on by the time of one frame.</summary>
public interface IMeshUpdater
{
    void Step(float seconds);
}
