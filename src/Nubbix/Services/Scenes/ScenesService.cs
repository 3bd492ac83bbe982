namespace Nubbix.Services.Scenes;

/// <summary>Loads every scene at most once at a time.</summary>
public sealed class ScenesService(Engine.Scenes scenes) : IScenesService, IInitializable
{
    private readonly HashSet<string> _loadedScenes = [];

    public event Action<string, LoadMode>? OnSceneLoaded;
    public event Action<string>? OnSceneUnloaded;

    public void Initialize() => scenes.Loaded += (scene, mode) => OnSceneLoaded?.Invoke(scene.Name, mode);

    public bool IsLoaded(string sceneName) => _loadedScenes.Contains(sceneName);

    public async Task LoadScene(string sceneName, LoadMode mode, Action<Container>? extraBindings = null, Action<Container>? extraBindingsLate = null)
    {
        if (mode == LoadMode.Single)
            _loadedScenes.Clear();
        if (!_loadedScenes.Add(sceneName))
            throw new InvalidOperationException($"Scene already loaded: {sceneName}");
        try
        {
            await scenes.Load(sceneName, mode, extraBindings, extraBindingsLate);
            // what the old scene still loaded meanwhile went with it
            if (mode == LoadMode.Single)
                _loadedScenes.RemoveWhere(other => other != sceneName);
        }
        catch
        {
            // the next attempt may succeed
            _loadedScenes.Remove(sceneName);
            throw;
        }
    }

    public async Task UnloadScene(string sceneName)
    {
        _loadedScenes.Remove(sceneName);
        await scenes.Unload(sceneName);
        OnSceneUnloaded?.Invoke(sceneName);
    }
}
