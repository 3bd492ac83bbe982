namespace Nubbix.Utils;

/// <summary>All swarms at its node and below as one effect, which begins anew each time it is played and runs on the scene's time.</summary>
public sealed class TimeScalableParticleSystem : Component
{
    public void Play()
    {
        foreach (var swarm in Node.GetInChildren<ParticleSystem>())
        {
            swarm.Clear();
            swarm.Play();
        }
    }

    public void Stop()
    {
        foreach (var swarm in Node.GetInChildren<ParticleSystem>())
            swarm.Stop();
    }
}
