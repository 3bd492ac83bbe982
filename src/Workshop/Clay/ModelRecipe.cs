using Workshop.Baking;

namespace Workshop.Clay;

/// <summary>A model that is baked into a .glb file.</summary>
public sealed class ModelRecipe(string name, Func<Model> build) : IRecipe
{
    public string Name => name;

    public string Path => $"models/{name}.glb";

    public Model Build() => build();

    /// <summary>The thing whole and as the two halves that a knife leaves: "-left" and "-right", as seen from the front.</summary>
    public IReadOnlyList<ModelRecipe> Sliced() => [this, Half("left", -1), Half("right", 1)];

    private ModelRecipe Half(string name, int side) => new($"{Name}-{name}", () => build().Half(side), sharedSources, source);

    public void Bake(string file) => ModelFile.Write(build(), file);
}
