namespace Nubbix.Game.Services.Experience;

/// <summary>While its scene lives, better levels earn nothing; what they have earned comes at once when the player leaves.</summary>
public sealed class XPPause(PropertyChangeXPManager manager) : IInitializable, IDisposable
{
    public void Initialize() => manager.StopTracking();
    public void Dispose() => manager.StartTracking();
}
