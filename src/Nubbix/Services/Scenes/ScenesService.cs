namespace Nubbix.Services.Scenes;

/// <summary>Loads every scene at most once at a time.</summary>
public sealed class ScenesService(Engine.Scenes scenes) : IScenesService, IInitializable
{
    private readonly HashSet<string> _loadedScenes = [];
    private readonly HashSet<string> _onTheirWay = [];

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
        _onTheirWay.Add(sceneName);
        try
        {
            await scenes.Load(sceneName, mode, extraBindings, extraBindingsLate);
            // what the old scene still loaded meanwhile went with it, but not what the new one has begun to load
            if (mode == LoadMode.Single)
                _loadedScenes.RemoveWhere(other => scenes.Find(other) is null && !_onTheirWay.Contains(other));
        }
        catch
        {
            // the next attempt may succeed
            _loadedScenes.Remove(sceneName);
            throw;
        }
        finally
        {
            _onTheirWay.Remove(sceneName);
        }
    }

    public async Task UnloadScene(string sceneName)
    {
        _loadedScenes.Remove(sceneName);
        await scenes.Unload(sceneName);
        OnSceneUnloaded?.Invoke(sceneName);
    }
}
