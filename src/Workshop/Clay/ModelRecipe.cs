using Workshop.Baking;

namespace Workshop.Clay;

/// <summary>A model that is baked into a .glb file.</summary>
public sealed class ModelRecipe(string name, Func<Model> build) : IRecipe
{
    public string Name => name;

    public string Path => $"models/{name}.glb";

    /// <summary>Not a method: pictures that keep it would depend on how models are written, too.</summary>
    public Func<Model> Build => build;

    public void Bake(string file) => ModelFile.Write(build(), file);
}
