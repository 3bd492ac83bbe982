namespace Nubbix.Services.Assets;

/// <summary>A loaded asset, and the scene objects that were made of it.</summary>
public sealed class AssetContainer<T>(string reference, T asset) where T : class
{
    private readonly HashSet<Node> _instances = [];

    public T Asset => asset;
    public string Reference => reference;
    public int RefsCount => _instances.Count;

    /// <summary>A new scene object that shows the model. What it needs comes from the given scope, or from that of its place.</summary>
    public Node CreateInstance(Node parent, Container? withContainer = null)
    {
        if (asset is not Model model)
            throw new InvalidOperationException($"\"{reference}\" is a {typeof(T).Name}, no model that could stand in a scene");
        var instance = model.Build(reference);
        instance.Container = withContainer;
        _instances.Add(instance);
        return parent.Add(instance);
    }

    public void ReleaseInstance(Node instance)
    {
        if (_instances.Remove(instance))
            instance.Destroy();
    }
}
