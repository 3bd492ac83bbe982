using Workshop.Baking;

namespace Workshop.Clay;

/// <summary>A model that is baked into a .glb file.</summary>
public sealed class ModelRecipe(string name, Func<Model> build) : IRecipe
{
    public string Name => name;

    public string Path => $"models/{name}.glb";

    /// <summary>
    /// Builds the model. It is a delegate so that pictures can use it without referencing this recipe. Otherwise their bake fingerprint would include the
    /// .glb writer, and every change to the writer would rebake them.
    /// </summary>
    public Func<Model> Build => build;

    public void Bake(string file) => ModelFile.Write(build(), file);
}
