using System.Numerics;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>Factories for the particle effects, thought bubbles and pop-up symbols around the pet.</summary>
public static class PetEffects
{
    public static Node Crumbs(Content content) => Particles(content, "crumb", mesh => new ParticleSystem
    {
        Mesh = mesh, Burst = 4, Rate = 24, Duration = 1.3f, Life = (0.5f, 0.9f), Size = (0.12f, 0.3f), Speed = (1.5f, 4), Cone = 75, Radius = 0.3f,
        Angle = (0, 360), Spin = (-400, 400), Gravity = new Vector3(0, -12, 0), SizeOverLife = Shrink,
    });

    public static Node Hearts(Content content) => Particles(content, "heart", mesh => new ParticleSystem
    {
        Mesh = mesh, Burst = 2, Rate = 5, Duration = 1.1f, Life = (0.9f, 1.3f), Size = (0.7f, 1.15f), Speed = (2, 3.4f), Cone = 50, Radius = 0.9f,
        Angle = (-18, 18), SizeOverLife = Pop,
    });

    public static Node Stars(Content content) => Particles(content, "star", mesh => new ParticleSystem
    {
        Mesh = mesh, Burst = 7, Rate = 6, Duration = 0.9f, Life = (0.8f, 1.2f), Size = (0.3f, 0.7f), Speed = (3, 5.5f), Cone = 80, Radius = 0.4f,
        Angle = (-15, 15), Gravity = new Vector3(0, -5, 0), SizeOverLife = Pop,
    });

    /// <summary>Stationary sparkles that are emitted until the node is destroyed.</summary>
    public static Node Sparkles(Content content, float radius) => Particles(content, "sparkle", mesh => new ParticleSystem
    {
        Mesh = mesh, Rate = 6, Life = (1, 1.8f), Size = (0.3f, 1), Speed = 0, Radius = radius, SizeOverLife = Pop,
    }, glow: 0.8f);

    public static Node Drops(Content content) => Particles(content, "drop", mesh => new ParticleSystem
    {
        Mesh = mesh, Burst = 3, Rate = 4, Duration = 1.2f, Life = (0.6f, 0.9f), Size = (0.3f, 0.5f), Speed = (2, 3.5f), Cone = 60, Radius = 0.3f,
        Gravity = new Vector3(0, -9, 0), SizeOverLife = Pop,
    });

    /// <summary>The letters that float up with each breath of the sleeping pet.</summary>
    public static Node SleepLetters(Content content) => Particles(content, "sleep-letter", mesh => new ParticleSystem
    {
        Mesh = mesh, Burst = 1, Rate = 0.9f, Duration = 2.4f, Life = 3.4f, Size = (0.7f, 1.1f), Speed = (0.9f, 1.1f), Cone = 12, Angle = (-12, 12), SizeOverLife = Pop,
    });

    /// <summary>A single tear that appears and slides down.</summary>
    public static Node Tear(Content content) => Particles(content, "drop", mesh => new ParticleSystem
    {
        Mesh = mesh, Capacity = 1, Burst = 1, Life = 1.9f, Size = 0.75f, Speed = 0, Gravity = new Vector3(0, -0.9f, 0), IsAttached = true, SizeOverLife = Pop,
    });

    /// <summary>A thought bubble that contains a model. The "low" parameter is how far the model is moved down within the bubble.</summary>
    public static Node Thought(Content content, string model, float size, float low = 0)
    {
        var thing = content.Load<Model>($"models/{model}").Build("Thing", castsShadow: false);
        (thing.Position, thing.Scale) = (new Vector3(0, -low, 0.3f), new Vector3(size));
        var cloud = Sign(content, "thought", 2.3f);
        cloud.Add(thing);
        return cloud;
    }

    /// <summary>A single effect model, without particles.</summary>
    public static Node Sign(Content content, string model, float size)
    {
        var sign = content.Load<Model>($"models/effects/{model}").Build(model, castsShadow: false);
        sign.Scale = new Vector3(size);
        return sign;
    }

    private static Node Particles(Content content, string model, Func<Mesh, ParticleSystem> make, float glow = 0.15f)
    {
        var particles = make(content.Load<Model>($"models/effects/{model}").Parts[0].Mesh!);
        particles.Material = new Material(Shader.Clay) { Gloss = 0.5f, Glow = glow };
        return new Node(model, particles) { Position = new Vector3(0, 0, 0.6f) };
    }

    /// <summary>Size over a particle's life (0 to 1): grows with an overshoot, holds, then shrinks to 0.</summary>
    private static float Pop(float life) => life < 0.15f ? 1.2f * life / 0.15f : life < 0.25f ? 1.2f - 2 * (life - 0.15f) : life < 0.75f ? 1 : 4 * (1 - life);

    private static float Shrink(float life) => 1 - life * life;
}
