using System.Numerics;

namespace Engine;

public enum Blend { Opaque, Transparent, Additive }

/// A shader with its values.
public sealed class Material(Shader shader)
{
    private readonly Dictionary<string, Vector4> _values = [];
    private readonly Dictionary<string, Texture?> _textures = [];

    public Shader Shader { get; set; } = shader;
    public Color Color { get; set; } = Color.White;
    public float Gloss { get; set; } = 0.3f;

    /// Light of its own, from 0 to 1: skies and lamps.
    public float Glow { get; set; }

    /// What isn't opaque is drawn after everything that is, from far to near.
    public Blend Blend { get; set; }

    public IReadOnlyDictionary<string, Vector4> Values => _values;
    public IReadOnlyDictionary<string, Texture?> Textures => _textures;

    public void Set(string name, float value) => _values[name] = new Vector4(value, 0, 0, 0);
    public void Set(string name, Vector4 value) => _values[name] = value;
    public void Set(string name, Color value) => _values[name] = new Vector4(value.R, value.G, value.B, value.A);
    public void Set(string name, Texture? value) => _textures[name] = value;
    public Vector4 Get(string name) => _values.GetValueOrDefault(name);

    public Material Copy()
    {
        var copy = new Material(Shader) { Color = Color, Gloss = Gloss, Glow = Glow, Blend = Blend };
        foreach (var (name, value) in _values)
            copy._values[name] = value;
        foreach (var (name, value) in _textures)
            copy._textures[name] = value;
        return copy;
    }
}
