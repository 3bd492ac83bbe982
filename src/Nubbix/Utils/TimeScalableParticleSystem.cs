namespace Nubbix.Utils;

/// <summary>Controls all particle systems on its node and below as one effect. <c>Play</c> restarts them; they run on the scene's time scale.</summary>
public sealed class TimeScalableParticleSystem : Component
{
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
}
