using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A linked GLSL program and its uniforms.</summary>
internal sealed partial class ShaderProgram : IDisposable
{
    /// <summary>First texture unit for material samplers. The lower units are reserved for the renderer.</summary>
    private const int FirstMaterialUnit = 4;

    private readonly GL _gl;
    private readonly uint _id;
    private readonly Dictionary<string, Uniform> _uniforms = [];
    private readonly List<Uniform> _ofMaterials = [];

    public ShaderProgram(GL gl, string name, string vertex, string fragment, string materialCode = "")
    {
        _gl = gl;
        _id = gl.CreateProgram();
        var stages = new[] { Compile(ShaderType.VertexShader, name, vertex), Compile(ShaderType.FragmentShader, name, fragment) };
        foreach (var stage in stages)
            gl.AttachShader(_id, stage);
        gl.LinkProgram(_id);
        foreach (var stage in stages)
        {
            // OpenGL doesn't free a shader while it is attached
            gl.DetachShader(_id, stage);
            gl.DeleteShader(stage);
        }
        if (gl.GetProgram(_id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"Shader \"{name}\" doesn't link: {gl.GetProgramInfoLog(_id)}");
        FindUniforms([.. Declaration().Matches(materialCode).SelectMany(match => match.Groups[1].Value.Split(',', StringSplitOptions.TrimEntries))]);
    }

    private readonly record struct Uniform(string Name, int Location, UniformType Type, int Unit);

    /// <summary>Returns the text of an embedded .glsl file.</summary>
    public static string Source(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(name + ".glsl") ?? throw new FileNotFoundException(name);
        return new StreamReader(stream).ReadToEnd();
    }

    /// <summary>True if the shader uses the time, so that its output changes every frame.</summary>
    public bool IsAnimated => _uniforms.ContainsKey("seconds");

    public void Use() => _gl.UseProgram(_id);

    public void Set(string name, float value)
    {
        if (_uniforms.TryGetValue(name, out var uniform))
            _gl.Uniform1(uniform.Location, value);
    }

    public void Set(string name, Vector2 value)
    {
        if (_uniforms.TryGetValue(name, out var uniform))
            _gl.Uniform2(uniform.Location, value.X, value.Y);
    }

    public void Set(string name, Vector3 value)
    {
        if (_uniforms.TryGetValue(name, out var uniform))
            _gl.Uniform3(uniform.Location, value.X, value.Y, value.Z);
    }

    public void Set(string name, Vector4 value)
    {
        if (_uniforms.TryGetValue(name, out var uniform))
            _gl.Uniform4(uniform.Location, value.X, value.Y, value.Z, value.W);
    }

    public void Set(string name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));

    public unsafe void Set(string name, Matrix4x4 value)
    {
        if (_uniforms.TryGetValue(name, out var uniform))
            _gl.UniformMatrix4(uniform.Location, 1, false, (float*)&value);
    }

    /// <summary>Binds a texture to one of the renderer's samplers.</summary>
    public void Set(string name, int unit, uint texture)
    {
        if (!_uniforms.TryGetValue(name, out var uniform))
            return;
        _gl.ActiveTexture(TextureUnit.Texture0 + unit);
        _gl.BindTexture(TextureTarget.Texture2D, texture);
        _gl.Uniform1(uniform.Location, unit);
    }

    /// <summary>Sets the uniforms that the material's GLSL snippet declares to the material's values. Missing values are set to zero.</summary>
    public void Set(Material material, GpuTextures textures)
    {
        foreach (var uniform in _ofMaterials)
        {
            if (uniform.Type == UniformType.Sampler2D)
            {
                material.Textures.TryGetValue(uniform.Name, out var texture);
                _gl.ActiveTexture(TextureUnit.Texture0 + uniform.Unit);
                _gl.BindTexture(TextureTarget.Texture2D, textures.Get(texture));
                _gl.Uniform1(uniform.Location, uniform.Unit);
                continue;
            }
            material.Values.TryGetValue(uniform.Name, out var value);
            switch (uniform.Type)
            {
                case UniformType.Float:
                    _gl.Uniform1(uniform.Location, value.X);
                    break;
                case UniformType.FloatVec2:
                    _gl.Uniform2(uniform.Location, value.X, value.Y);
                    break;
                case UniformType.FloatVec3:
                    _gl.Uniform3(uniform.Location, value.X, value.Y, value.Z);
                    break;
                case UniformType.FloatVec4:
                    _gl.Uniform4(uniform.Location, value.X, value.Y, value.Z, value.W);
                    break;
            }
        }
    }

    public void Dispose() => _gl.DeleteProgram(_id);

    private uint Compile(ShaderType type, string name, string source)
    {
        var shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, source);
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"Shader \"{name}\" doesn't compile: {_gl.GetShaderInfoLog(shader)}");
        return shader;
    }

    [GeneratedRegex(@"\buniform\s+\w+\s+([\w\s,]+);")]
    private static partial Regex Declaration();

    private void FindUniforms(HashSet<string> ofMaterials)
    {
        var unit = FirstMaterialUnit;
        var count = _gl.GetProgram(_id, ProgramPropertyARB.ActiveUniforms);
        for (var i = 0u; i < count; i++)
        {
            var name = _gl.GetActiveUniform(_id, i, out _, out UniformType type);
            var isOfMaterial = ofMaterials.Contains(name);
            var uniform = new Uniform(name, _gl.GetUniformLocation(_id, name), type, isOfMaterial && type == UniformType.Sampler2D ? unit++ : 0);
            _uniforms[name] = uniform;
            if (isOfMaterial)
                _ofMaterials.Add(uniform);
        }
    }
}
