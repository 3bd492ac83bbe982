using System.Runtime.CompilerServices;
using Workshop.Baking;

namespace Workshop.Clay;

/// <summary>A model that is baked into a .glb file; its source is the file in which the recipe is written.</summary>
public sealed class ModelRecipe(string name, Func<Model> build, IReadOnlyList<string>? sharedSources = null, [CallerFilePath] string source = "") : IRecipe
{
    public string Name => name;

    public string Path => $"models/{name}.glb";

    public IReadOnlyList<string> Sources { get; } = ["Clay", "Models/Palette.cs", source, .. sharedSources ?? []];

    public Model Build() => build();

    public void Bake(string file) => ModelFile.Write(build(), file);
}
