using System.Numerics;
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The cache of GPU meshes. A MeshRenderer that morphs its mesh gets its own GPU copy, which is updated when the morph weights change.</summary>
internal sealed class GpuMeshes(GL gl) : IDisposable
{
    private readonly GpuCache<Mesh, GpuMesh> _meshes = new();
    private readonly GpuCache<MeshRenderer, Morphed> _morphed = new();
    private readonly ConditionalWeakTable<Mesh, StrongBox<Bounds>> _bounds = [];

    /// <summary>Returns the bounds of a MeshRenderer's mesh. A static mesh isn't uploaded for this, so that culled meshes take no GPU memory.</summary>
    public Bounds BoundsOf(MeshRenderer renderer) => renderer.Mesh!.Version == 0 && !IsMorphed(renderer)
        ? _bounds.GetValue(renderer.Mesh, static mesh => new(Bounds.Of(mesh.Positions))).Value
        : Get(renderer).Bounds;

    public GpuMesh Get(MeshRenderer renderer)
    {
        var mesh = renderer.Mesh!;
        if (!IsMorphed(renderer))
            return Get(mesh);
        var morphed = _morphed.Get(renderer, gl, static (renderer, gl) => new Morphed(gl, renderer.Mesh!));
        morphed.Update(mesh, renderer.Weights);
        return morphed.Shown;
    }

    public GpuMesh Get(Mesh mesh)
    {
        var shown = _meshes.Get(mesh, gl, static (mesh, gl) => new GpuMesh(gl, mesh));
        if (shown.Version != mesh.Version)
            shown.Update(mesh);
        return shown;
    }

    public void EndFrame(double time)
    {
        _meshes.EndFrame(time);
        _morphed.EndFrame(time);
    }

    public void Dispose()
    {
        _meshes.Dispose();
        _morphed.Dispose();
    }

    private static bool IsMorphed(MeshRenderer renderer) => renderer.Weights.AsSpan().ContainsAnyExcept(0);

    private sealed class Morphed(GL gl, Mesh mesh) : IDisposable
    {
        private Mesh _mesh = mesh;
        private Vector3[] _positions = new Vector3[mesh.Positions.Length];
        private Vector3[] _normals = new Vector3[mesh.Positions.Length];
        private Bounds _unposed;
        private float[] _reaches = [];
        private float[] _weights = [];
        private int _version = -1;

        public GpuMesh Shown { get; private set; } = new(gl, mesh);

        public void Update(Mesh mesh, float[] weights)
        {
            if (_mesh != mesh)
            {
                Shown.Dispose();
                (_mesh, Shown, _version) = (mesh, new GpuMesh(gl, mesh), -1);
                (_positions, _normals) = (new Vector3[mesh.Positions.Length], new Vector3[mesh.Positions.Length]);
            }
            if (_version == mesh.Version && _weights.AsSpan().SequenceEqual(weights))
                return;
            if (_weights.Length != weights.Length)
                _weights = new float[weights.Length];
            weights.CopyTo(_weights, 0);
            if (_version != mesh.Version)
                (_version, _unposed, _reaches) = (mesh.Version, Bounds.Of(mesh.Positions), [.. mesh.Morphs.Select(morph => morph.Positions.Max(way => way.Length()))]);
            var reach = new Vector3(_reaches.Zip(_weights, (reach, weight) => reach * Math.Abs(weight)).Sum());
            Shown.Update(new(_unposed.Low - reach, _unposed.High + reach), Pose);
        }

        private void Pose()
        {
            _mesh.Pose(_weights, _positions, _normals);
            Shown.Update(_positions, _normals);
        }

        public void Dispose() => Shown.Dispose();
    }
}
