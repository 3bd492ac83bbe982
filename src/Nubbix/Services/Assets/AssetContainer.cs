namespace Nubbix.Services.Assets;

/// <summary>A loaded asset, and the scene objects that were made of it.</summary>
public sealed class AssetContainer<T>(string reference, T asset) where T : class
{
    private readonly HashSet<Node> _instances = [];

    public T Asset => asset;
    public string Reference => reference;

    public int RefsCount
    {
        get
        {
            // some went with their scene, or with what they stood on
            _instances.RemoveWhere(instance => instance.IsDestroyed);
            return _instances.Count;
        }
    }

    /// <summary>A new scene object that shows the model. What it needs comes from the given scope, or from that of its place.</summary>
    public Node CreateInstance(Node parent, Container? withContainer = null) => asset is Model model
        ? CreateInstance(parent, _ => model.Build(reference), withContainer)
        : throw new InvalidOperationException($"\"{reference}\" is a {typeof(T).Name}, no model that could stand in a scene");

    /// <summary>The same for an object with behaviour of its own, which is built around the asset.</summary>
    public Node CreateInstance(Node parent, Func<T, Node> build, Container? withContainer = null)
    {
        var instance = build(asset);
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
