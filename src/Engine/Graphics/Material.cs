using System.Numerics;

namespace Engine;

public enum Blend { Opaque, Transparent, Additive }

/// <summary>A shader with its uniform values and textures.</summary>
public sealed class Material(Shader shader)
{
    public const int DefaultQueue = 3000;

    private readonly Dictionary<string, Vector4> _values = [];
    private readonly Dictionary<string, Texture?> _textures = [];

    public Shader Shader { get; set => Change(ref field, value); } = shader;
    public Color Color { get; set => Change(ref field, value); } = Color.White;
    public float Gloss { get; set => Change(ref field, value); } = 0.3f;

    /// <summary>Emission from 0 (lit normally) to 1 (unlit), for skies and lamps.</summary>
    public float Glow { get; set => Change(ref field, value); }

    /// <summary>Blend mode. Blended materials are drawn after all opaque ones, back to front.</summary>
    public Blend Blend { get; set => Change(ref field, value); }

    /// <summary>Sort key for blended materials: a higher queue is drawn later, regardless of distance.</summary>
    public int RenderQueue { get; set => Change(ref field, value); } = DefaultQueue;

    /// <summary>Incremented on every change.</summary>
    public int Version { get; private set; }

    public IReadOnlyDictionary<string, Vector4> Values => _values;
    public IReadOnlyDictionary<string, Texture?> Textures => _textures;

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));
    public void Set(string name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));

    public void Set(string name, Vector4 value)
    {
        if (_values.TryGetValue(name, out var old) && old == value)
            return;
        _values[name] = value;
        Version++;
    }

    public void Set(string name, Texture? value)
    {
        _textures[name] = value;
        Version++;
    }

    /// <summary>Sets the texture's repeat count and UV offset. Animate the offset to scroll the texture.</summary>
    public void Tile(Vector2 times, Vector2 offset = default) => Set("_Tiling", new Vector4(times, offset.X, offset.Y));

    /// <summary>Creates a material with the default lit ("clay") look and a tiled texture on it.</summary>
    public static Material Printed(Texture texture, Vector2 times)
    {
        var material = new Material(Shader.Print);
        material.Set("_MainTex", texture);
        material.Tile(times);
        return material;
    }

    public Vector4 Get(string name) => _values.GetValueOrDefault(name);

    public Material Copy()
    {
        var copy = new Material(Shader) { Color = Color, Gloss = Gloss, Glow = Glow, Blend = Blend, RenderQueue = RenderQueue };
        foreach (var (name, value) in _values)
            copy._values[name] = value;
        foreach (var (name, value) in _textures)
            copy._textures[name] = value;
        return copy;
    }

    private void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
            Version++;
        field = value;
    }
}
