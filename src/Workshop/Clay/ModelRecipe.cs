using Workshop.Baking;

namespace Workshop.Clay;

/// <summary>A model that is baked into a .glb file.</summary>
public sealed class ModelRecipe(string name, Func<Model> build) : IRecipe
{
    private readonly Lazy<(Model Model, Mesh[] Skins)> _cast = new(() =>
    {
        var model = build();
        return (model, model.Skins());
    });

    public string Name => name;

    public string Path => $"models/{name}.glb";

    public Model Build() => build();

    /// <summary>The model with its skins, made once for all pictures that show it.</summary>
    public (Model Model, Mesh[] Skins) Cast => _cast.Value;

    public void Bake(string file) => ModelFile.Write(build(), file);
}
