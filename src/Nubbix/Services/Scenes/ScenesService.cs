namespace Nubbix.Services.Scenes;

/// <summary>Loads and unloads scenes by name. Loading a scene that is already loaded throws.</summary>
public sealed class ScenesService(Engine.Scenes scenes) : IScenesService, IInitializable
{
    private readonly HashSet<string> _loadedScenes = [];
    private readonly HashSet<string> _loading = [];

    public event Action<string, LoadMode>? OnSceneLoaded;
    public event Action<string>? OnSceneUnloaded;

    public void Initialize() => scenes.Loaded += (scene, mode) => OnSceneLoaded?.Invoke(scene.Name, mode);

    public bool IsLoaded(string sceneName) => _loadedScenes.Contains(sceneName);

    public async Task LoadScene(string sceneName, LoadMode mode, Action<Container>? extraBindings = null, Action<Container>? extraBindingsLate = null)
    {
        if (mode == LoadMode.Single)
            _loadedScenes.Clear();
        if (!_loadedScenes.Add(sceneName))
            throw new InvalidOperationException("Scene already loaded");
        _loading.Add(sceneName);
        try
        {
            await scenes.Load(sceneName, mode, extraBindings, extraBindingsLate);
            // scenes that were added during this load have been unloaded along with the old scene: drop their names, but keep the names of scenes still loading
            if (mode == LoadMode.Single)
                _loadedScenes.RemoveWhere(other => scenes.Find(other) is null && !_loading.Contains(other));
        }
        catch
        {
            // allow a retry
            _loadedScenes.Remove(sceneName);
            throw;
        }
        finally
        {
            _loading.Remove(sceneName);
        }
    }

    public async Task UnloadScene(string sceneName)
    {
        _loadedScenes.Remove(sceneName);
        await scenes.Unload(sceneName);
        OnSceneUnloaded?.Invoke(sceneName);
    }
}
