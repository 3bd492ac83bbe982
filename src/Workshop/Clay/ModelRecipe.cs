using Workshop.Baking;

namespace Workshop.Clay;

/// <summary>A model that is baked into a .glb file.</summary>
public sealed class ModelRecipe(string name, Func<Model> build) : IRecipe
{
    public string Name => name;

    public string Path => $"models/{name}.glb";

    public Model Build() => build();

    /// <summary>The two halves that a knife leaves, left and right as seen from the front. Held in a public static field of their own, they are baked beside the whole.</summary>
    public IReadOnlyList<ModelRecipe> Halves() => [new($"{name}-left", () => build().Half(-1)), new($"{name}-right", () => build().Half(1))];

    public void Bake(string file) => ModelFile.Write(build(), file);
}
