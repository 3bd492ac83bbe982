using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Compiles and caches shader programs, inserting the game's shader snippets into the renderer's GLSL templates.</summary>
internal sealed class ShaderLibrary(GL gl, Quality quality, Log log) : IDisposable
{
    /// <summary>
    /// Seconds that an unused mesh shader program stays cached. Each of the pet's skins and pairs of eyes has its own program, which takes megabytes in software
    /// rendering.
    /// </summary>
    private const double SurfacesKept = 60;

    private readonly Dictionary<Shader, double> _lastUses = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Shader, ShaderProgram> _surfaces = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Shader, ShaderProgram> _passes = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Shader, ShaderProgram> _paints = new(ReferenceEqualityComparer.Instance);
    private readonly List<ShaderProgram> _all = [];
    private double _time;

    public ShaderProgram Surface(Shader shader)
    {
        // never evict the program for particles: they can appear at any moment, and compiling it again would stall that frame
        if (!ReferenceEquals(shader, Shader.Sprite))
            _lastUses[shader] = _time;
        return Get(_surfaces, shader, static (library, code) => library.Compile(
            "clay-vertex", "clay-fragment", ("// SURFACE", code.Length > 0 ? code : "void surface(inout Surface s) {}")));
    }

    public ShaderProgram Pass(Shader shader) => Get(_passes, shader, static (library, code) => library.Compile(
        "screen-vertex", "pass", ("// PAINT", code.Length > 0 ? code : "void paint(inout vec4 color) {}")));

    public ShaderProgram Paint(Shader shader) => Get(_paints, shader, static (library, code) => library.Compile(
        "canvas-vertex", "canvas-fragment", ("// PAINT", code.Length > 0 ? code : "void paint(inout vec4 color) {}")));

    public ShaderProgram Compile(string vertex, string fragment, (string Mark, string Code) insertion = default)
    {
        var source = ShaderProgram.Source(fragment).Replace("// SETTINGS", FormattableString.Invariant(
            $"#define SHADOW_TAPS {quality.ShadowTaps}\n#define SHADOW_STEP {quality.ShadowStep:0.0}"));
        source = source.Replace("// SHADOWS", ShaderProgram.Source("shadows"));
        if (insertion.Mark is { } mark)
            source = source.Replace(mark, insertion.Code);
        var program = new ShaderProgram(gl, fragment, ShaderProgram.Source(vertex), source, insertion.Code ?? "");
        _all.Add(program);
        return program;
    }

    /// <summary>Frees the mesh shader programs that haven't been used for a while.</summary>
    public void EndFrame(double time)
    {
        _time = time;
        foreach (var (shader, lastUse) in _lastUses)
        {
            if (time - lastUse < SurfacesKept || !_surfaces.Remove(shader, out var program))
                continue;
            _lastUses.Remove(shader);
            _all.Remove(program);
            program.Dispose();
        }
    }

    public void Dispose()
    {
        foreach (var program in _all)
            program.Dispose();
    }

    /// <summary>Returns a shader's cached program. If its snippet doesn't compile, it logs the error and uses the default shader.</summary>
    private ShaderProgram Get(Dictionary<Shader, ShaderProgram> programs, Shader shader, Func<ShaderLibrary, string, ShaderProgram> compile)
    {
        if (programs.TryGetValue(shader, out var program))
            return program;
        try
        {
            program = compile(this, shader.Code);
        }
        catch (InvalidOperationException exception)
        {
            log.Error($"Shader \"{shader.Name}\" failed to compile; the default is used instead", exception);
            program = compile(this, "");
        }
        return programs[shader] = program;
    }
}
