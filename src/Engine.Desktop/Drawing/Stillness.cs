using System.Runtime.CompilerServices;

namespace Engine.Desktop;

/// <summary>Tracks which mesh renderers of a world haven't changed recently, so that their image can be cached.</summary>
internal sealed class Stillness
{
    private const int RestFrames = 300;

    private readonly ShaderLibrary _shaders;
    private readonly Dictionary<MeshRenderer, Look> _looks = [];
    private World? _world;
    private long _frame;

    public Stillness(ShaderLibrary shaders)
    {
        _shaders = shaders;
        Rests = renderer => _looks.TryGetValue(renderer, out var look) && IsStill(renderer, look);
        Moves = renderer => !Rests(renderer);
    }

    public Func<MeshRenderer, bool> Rests { get; }
    public Func<MeshRenderer, bool> Moves { get; }

    /// <summary>A hash that changes whenever a static object changes, appears or disappears.</summary>
    public int Signature { get; private set; }

    private record struct Look(int Hash, long ChangedAt, long SeenAt);

    /// <summary>Checks all renderers for changes. Call it once per frame.</summary>
    public void Watch(World world)
    {
        // renderers that exist when a world is first drawn count as static at once; those added later usually move, so they must stay unchanged for a while first
        var firstChange = _world == world ? _frame : -RestFrames;
        if (_world != world)
            _looks.Clear();
        _world = world;
        _frame++;

        var signature = new HashCode();
        foreach (var renderer in world.All<MeshRenderer>())
        {
            var hash = Hash(renderer);
            var look = _looks.TryGetValue(renderer, out var known) ? known : new Look(hash, firstChange, _frame);
            look = new Look(hash, look.Hash == hash ? look.ChangedAt : _frame, _frame);
            _looks[renderer] = look;
            if (IsStill(renderer, look))
                signature.Add(hash);
        }
        Signature = signature.ToHashCode();
        Forget();
    }

    /// <summary>Drops renderers that were destroyed or have been inactive for long, so that their meshes can be freed.</summary>
    public void Forget()
    {
        foreach (var (renderer, look) in _looks)
        {
            if (renderer.IsDestroyed || _frame - look.SeenAt > RestFrames)
                _looks.Remove(renderer);
        }
    }

    private bool IsStill(MeshRenderer renderer, Look look) =>
        _frame - look.ChangedAt >= RestFrames && renderer.Material.Blend == Blend.Opaque && !_shaders.Surface(renderer.Material.Shader).IsAnimated;

    private static int Hash(MeshRenderer renderer)
    {
        var hash = new HashCode();
        hash.Add(RuntimeHelpers.GetHashCode(renderer));
        hash.Add(renderer.Node.World);
        hash.Add(renderer.Node.Layer);
        hash.Add(RuntimeHelpers.GetHashCode(renderer.Mesh));
        hash.Add(renderer.Mesh?.Version);
        hash.Add(RuntimeHelpers.GetHashCode(renderer.Material));
        hash.Add(renderer.Material.Version);
        hash.Add(renderer.CastsShadow);
        foreach (var weight in renderer.Weights)
            hash.Add(weight);
        return hash.ToHashCode();
    }
}
