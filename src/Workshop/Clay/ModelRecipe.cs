using Workshop.Baking;

namespace Workshop.Clay;

/// <summary>A model that is baked into a .glb file.</summary>
public sealed class ModelRecipe(string name, Func<Model> build) : IRecipe
{
    public string Name => name;

    public string Path => $"models/{name}.glb";

    /// <summary>Builds the model. It is a delegate because a method would capture this recipe, and a picture's fingerprint would then include the .glb writer.</summary>
    public Func<Model> Build => build;

    public void Bake(string file) => ModelFile.Write(build(), file);
}
