namespace Nubbix.Utils;

/// <summary>
/// Controls all particle systems on its node and below as one effect. <c>Play</c> restarts them; they run on the scene's time scale. If the system on its own node
/// has PlaysOnStart set, the effect restarts whenever it is enabled.
/// </summary>
public sealed class TimeScalableParticleSystem : Component
{
    private bool _playsOnEnable;

    public void Play()
    {
        foreach (var system in Node.GetInChildren<ParticleSystem>())
        {
            system.Clear();
            system.Play();
        }
    }

    public void Stop()
    {
        foreach (var system in Node.GetInChildren<ParticleSystem>())
            system.Stop();
    }

    protected override void OnWake()
    {
        _playsOnEnable = Node.Get<ParticleSystem>() is { PlaysOnStart: true };
        foreach (var system in Node.GetInChildren<ParticleSystem>(withInactive: true))
            system.PlaysOnStart = false;
    }

    protected override void OnEnable()
    {
        if (_playsOnEnable)
            Play();
    }
}
