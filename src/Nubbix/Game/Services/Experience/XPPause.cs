namespace Nubbix.Game.Services.Experience;

/// <summary>Defers XP from rising needs while its scene is loaded; the XP is granted when the scene unloads.</summary>
public sealed class XPPause(PropertyChangeXPManager manager) : IInitializable, IDisposable
{
    public void Initialize() => manager.StopTracking();
    public void Dispose() => manager.StartTracking();
}
