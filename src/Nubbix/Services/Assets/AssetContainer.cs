namespace Nubbix.Services.Assets;

/// <summary>Holds a loaded asset and tracks the scene nodes instantiated from it.</summary>
public sealed class AssetContainer<T>(string reference, T asset) where T : class
{
    private readonly HashSet<Node> _instances = [];

    public T Asset => asset;
    public string Reference => reference;

    public int RefsCount
    {
        get
        {
            // instances may have been destroyed with their scene or parent
            _instances.RemoveWhere(instance => instance.IsDestroyed);
            return _instances.Count;
        }
    }

    /// <summary>Instantiates the model under a parent. Dependencies are injected from the given container, or else from the parent's.</summary>
    public Node CreateInstance(Node parent, Container? withContainer = null) => asset is Model model
        ? CreateInstance(parent, _ => model.Build(reference), withContainer)
        : throw new InvalidOperationException($"\"{reference}\" is a {typeof(T).Name}, not a model");

    /// <summary>Instantiates a node that the callback builds from the asset, e.g. to add components.</summary>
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
