using System.Numerics;

namespace Engine;

/// <summary>
/// Emits sprites or small meshes along its node's +Y, and simulates them on the scene's time scale. On a canvas, add a ParticleImage to the same node to draw them.
/// </summary>
public sealed class ParticleSystem : Component
{
    [Inject] private readonly Random _seeds = null!;

    private Particle[] _particles = [];
    private ParticleShape? _shape;
    private Random _random = new(0);
    private double _due;
    private float _played;
    private Vector3 _place;

    /// <summary>The mesh of each particle; null for a billboard quad.</summary>
    public Mesh? Mesh { get; init; }
    public Material Material { get; set; } = new(Shader.Sprite) { Blend = Blend.Transparent };
    public int Capacity { get; init; } = 64;

    /// <summary>Number of particles emitted at once on Play. After that, Rate is the particles per second, and Duration the seconds of emission (0: until stopped).</summary>
    public int Burst { get; set; }
    public float Rate { get; set; }
    public float Duration { get; set; }
    public bool PlaysOnStart { get; set; } = true;

    public Between Life { get; set; } = 1;
    public Between Speed { get; set; } = 1;
    public Between Size { get; set; } = 1;

    /// <summary>Initial rotation in degrees. Spin is in degrees per second.</summary>
    public Between Angle { get; set; }
    public Between Spin { get; set; }

    /// <summary>Initial yaw of mesh particles in degrees; 0 faces +Z.</summary>
    public float Facing { get; set; }

    /// <summary>Radius of the spawn sphere around the node. Cone is the maximum angle between a particle's direction and +Y, in degrees.</summary>
    public float Radius { get; set; }
    public float Cone { get; set; } = 20;

    public Vector3 Gravity { get; set; }

    /// <summary>Fraction of its velocity that a particle loses per second.</summary>
    public float Drag { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Maps a particle's normalised age (0 to 1) to a size multiplier.</summary>
    public Func<float, float>? SizeOverLife { get; init; }

    /// <summary>If true, particles move with the node (local space); otherwise they stay behind (world space).</summary>
    public bool IsAttached { get; init; }

    /// <summary>True while the system is emitting.</summary>
    public bool IsPlaying { get; private set; }
    public int Count { get; private set; }
    public ReadOnlySpan<Particle> Particles => _particles.AsSpan(0, Count);

    public void Play()
    {
        (IsPlaying, _played, _due) = (true, 0, 0);
        Emit(Burst);
    }

    /// <summary>Stops emitting. Existing particles live out their lifetime.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear()
    {
        Stop();
        Count = 0;
    }

    /// <summary>Replaces all particles, for effects that are simulated by other code.</summary>
    public void Set(ReadOnlySpan<Particle> particles)
    {
        Count = Math.Min(particles.Length, _particles.Length);
        particles[..Count].CopyTo(_particles);
    }

    public void Advance(float seconds)
    {
        for (var i = Count - 1; i >= 0; i--)
            Move(ref _particles[i], seconds);
        if (!IsPlaying || seconds <= 0)
            return;

        _played += seconds;
        _due += Rate * seconds;
        var fresh = (int)_due;
        _due -= fresh;
        Emit(fresh);
        if (Duration > 0 && _played >= Duration || Rate <= 0)
            Stop();
    }

    /// <summary>Builds one mesh of all particles for a camera with these axes. Returns null if there are none.</summary>
    public Mesh? Shape(Vector3 right, Vector3 up)
    {
        if (Count == 0)
            return null;
        // size the mesh for the live particles, not for the most there can be, because every vertex is uploaded to the GPU each frame
        if (_shape is null || _shape.Capacity < Count)
            _shape = new ParticleShape(Mesh, (int)BitOperations.RoundUpToPowerOf2((uint)Count));
        _shape.Write(this, right, up);
        return _shape.Mesh;
    }

    protected override void OnWake()
    {
        _particles = new Particle[Capacity];
        _random = new Random(_seeds.Next());
    }

    protected override void OnStart()
    {
        if (PlaysOnStart)
            Play();
    }

    protected override void OnUpdate()
    {
        CompensateNodeMovement();
        Advance(Clock.Delta * Scene.TimeScale.Effective);
    }

    protected override void OnEnable()
    {
        _place = Node.WorldPosition;
        if (Node is not RectNode)
            Scene.World.All<ParticleSystem>().Add(this);
    }

    protected override void OnDisable() => Scene.World.All<ParticleSystem>().Remove(this);

    /// <summary>
    /// Keeps unattached particles in place when their UI node moves. A canvas draws them in the node's local space, so they are shifted back by the node's
    /// movement.
    /// </summary>
    private void CompensateNodeMovement()
    {
        if (IsAttached || Node is not RectNode || _place == Node.WorldPosition)
            return;
        var back = Node.ToLocal(_place);
        for (var i = 0; i < Count; i++)
            _particles[i].Position += back;
        _place = Node.WorldPosition;
    }

    private void Move(ref Particle particle, float seconds)
    {
        particle.Age += seconds;
        if (particle.Age >= particle.Life)
        {
            particle = _particles[--Count];
            return;
        }
        particle.Velocity = (particle.Velocity + Gravity * seconds) * MathF.Max(0, 1 - Drag * seconds);
        particle.Position += particle.Velocity * seconds;
        particle.Angles += particle.Spin * seconds;
    }

    private void Emit(int count)
    {
        CompensateNodeMovement();
        var place = IsAttached || Node is RectNode ? Matrix4x4.Identity : Node.World;
        var scale = Vector3.TransformNormal(Vector3.UnitY, place).Length();
        for (; count > 0 && Count < _particles.Length; count--)
        {
            var way = Quaternion.CreateFromYawPitchRoll(_random.NextSingle() * MathF.Tau, float.DegreesToRadians(Cone) * MathF.Sqrt(_random.NextSingle()), 0);
            var angle = Mesh is null ? new Vector3(0, 0, Angle.Pick(_random)) : new(Angle.Pick(_random), Facing + Angle.Pick(_random), Angle.Pick(_random));
            var spin = Mesh is null ? new Vector3(0, 0, Spin.Pick(_random)) : new(Spin.Pick(_random), Spin.Pick(_random), Spin.Pick(_random));
            _particles[Count++] = new Particle(Vector3.Transform(_random.NextInUnitSphere() * Radius, place), new Vector3(Size.Pick(_random) * scale), angle, Color, Life.Pick(_random))
            {
                Velocity = Vector3.TransformNormal(Vector3.Transform(Vector3.UnitY, way), place) * Speed.Pick(_random),
                Spin = spin,
            };
        }
    }

    internal Vector3 SizeOf(in Particle particle) => particle.Size * (SizeOverLife?.Invoke(particle.Part) ?? 1);
}
