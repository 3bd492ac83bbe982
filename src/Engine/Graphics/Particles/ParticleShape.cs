using System.Numerics;

namespace Engine;

/// <summary>Combines all particles of a system into one mesh, so that they take one draw call.</summary>
internal sealed class ParticleShape
{
    private static readonly Mesh Quad = new()
    {
        Positions = [new(-0.5f, -0.5f, 0), new(0.5f, -0.5f, 0), new(0.5f, 0.5f, 0), new(-0.5f, 0.5f, 0)],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        TextureCoordinates = [new(0, 1), new(1, 1), new(1, 0), new(0, 0)],
        Indices = [0, 2, 1, 0, 3, 2],
    };

    private readonly Mesh _one;
    private readonly bool _isSprite;
    private int _written;

    public ParticleShape(Mesh? one, int capacity)
    {
        (_one, _isSprite, Capacity) = (one ?? Quad, one is null, capacity);
        var vertices = _one.Positions.Length;
        Mesh = new Mesh
        {
            Name = "Particles",
            Positions = new Vector3[vertices * capacity],
            Normals = new Vector3[vertices * capacity],
            Colors = new Vector4[vertices * capacity],
            Occlusion = _one.Occlusion is { } occlusion ? Repeat(occlusion, capacity) : null,
            TextureCoordinates = _one.TextureCoordinates is { } coordinates ? Repeat(coordinates, capacity) : null,
            Indices = [.. Enumerable.Range(0, capacity).SelectMany(i => _one.Indices.Select(index => index + i * vertices))],
        };
    }

    public Mesh Mesh { get; }

    /// <summary>Maximum number of particles in the mesh.</summary>
    public int Capacity { get; }

    public void Write(ParticleSystem system, Vector3 right, Vector3 up)
    {
        var facing = new Matrix4x4(right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, 0, 0, 0, 0, 0, 0, 0, 1);
        var particles = system.Particles;
        for (var i = 0; i < particles.Length; i++)
            Write(system, particles[i], i * _one.Positions.Length, facing);

        // collapse the vertices of dead particles to a point
        var end = particles.Length * _one.Positions.Length;
        if (end < _written)
            Array.Clear(Mesh.Positions, end, _written - end);
        _written = end;
        Mesh.Changed();
    }

    private void Write(ParticleSystem system, in Particle particle, int first, in Matrix4x4 facing)
    {
        var angles = particle.Angles * (MathF.PI / 180);
        var turn = Matrix4x4.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
        var pose = Matrix4x4.CreateScale(system.SizeOf(particle)) * (_isSprite ? turn * facing : turn);
        var tint = new Vector4(particle.Color.R, particle.Color.G, particle.Color.B, particle.Color.A);
        for (var i = 0; i < _one.Positions.Length; i++)
        {
            Mesh.Positions[first + i] = Vector3.Transform(_one.Positions[i], pose) + particle.Position;
            Mesh.Normals[first + i] = Vector3.TransformNormal(_one.Normals[i], turn);
            Mesh.Colors![first + i] = _one.Colors is { } colors ? colors[i] * tint : tint;
        }
    }

    private static T[] Repeat<T>(T[] values, int times) => [.. Enumerable.Repeat(values, times).SelectMany(copy => copy)];
}
