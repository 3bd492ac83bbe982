namespace Engine;

public enum LoadMode { Single, Additive }

/// <summary>Loads and unloads the scenes of one game. The first scene holds the global services and screens and is never unloaded.</summary>
public sealed class Scenes(Container root)
{
    private readonly Dictionary<string, Func<SceneTemplate>> _templates = [];

    // copy-on-write, so that scenes can be loaded and unloaded while a frame iterates it
    private Scene[] _loaded = [];

    public event Action<Scene, LoadMode>? Loaded;

    public IReadOnlyList<Scene> All => _loaded;

    public void Register(string name, Func<SceneTemplate> template) => _templates[name] = template;
    public bool IsRegistered(string name) => _templates.ContainsKey(name);

    public Scene? Find(string name) => Array.Find(_loaded, scene => scene.Name == name);

    /// <summary>
    /// Prepares a scene's assets, then begins the scene on the next frame, so that the caller's scene isn't destroyed mid-call. The install callback runs before the
    /// scene binds its own services, installLate afterwards.
    /// </summary>
    public async Task Load(string name, LoadMode mode, Action<Container>? install = null, Action<Container>? installLate = null)
    {
        if (!_templates.TryGetValue(name, out var make))
            throw new InvalidOperationException($"There is no scene \"{name}\"");

        var template = make();
        var parent = template.ParentScene is { } parentName ? Find(parentName) : null;
        // keeps the preloaded assets in memory until the scene has loaded them itself
        using var ahead = new Content(root.Resolve<Content>(), root.Lifetime);
        await template.Prepare(ahead);
        await root.Resolve<Waits>().NextFrame();
        if (parent is not null && !_loaded.Contains(parent))
            throw new OperationCanceledException($"\"{parent.Name}\" has ended before \"{name}\" could begin");
        if (mode == LoadMode.Single)
        {
            foreach (var old in _loaded.Skip(1).Reverse())
                End(old);
        }
        var scene = Begin(name, template, install, installLate);
        Loaded?.Invoke(scene, mode);
    }

    public async Task Unload(string name)
    {
        await root.Resolve<Waits>().NextFrame();
        if (Find(name) is { } scene)
            End(scene);
    }

    internal Scene Begin(string name, SceneTemplate template, Action<Container>? install = null, Action<Container>? installLate = null)
    {
        var parent = template.ParentScene is { } parentName
            ? Find(parentName) ?? throw new InvalidOperationException($"\"{name}\" needs the scene \"{parentName}\"")
            : null;
        var container = _loaded.Length == 0 ? root : new Container(parent?.Container ?? root);
        var scene = new Scene(name, container, parent?.World ?? new World(), parent?.TimeScale);
        _loaded = [.. _loaded, scene];
        try
        {
            install?.Invoke(container);
            template.Build(scene);
            installLate?.Invoke(container);
            scene.Begin();
        }
        catch
        {
            End(scene);
            throw;
        }
        return scene;
    }

    private void End(Scene scene)
    {
        _loaded = [.. _loaded.Where(other => other != scene)];
        scene.End();
    }

    internal void EndAll()
    {
        foreach (var scene in _loaded.Reverse())
            End(scene);
    }

    internal void FixedUpdate()
    {
        foreach (var scene in _loaded)
            scene.FixedUpdate();
    }

    internal void Update()
    {
        foreach (var scene in _loaded)
            scene.Update();
    }

    internal void LateUpdate()
    {
        foreach (var scene in _loaded)
            scene.LateUpdate();
    }
}
