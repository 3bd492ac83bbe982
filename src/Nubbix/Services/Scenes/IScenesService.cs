namespace Nubbix.Services.Scenes;

public interface IScenesService
{
    event Action<string, LoadMode> OnSceneLoaded;
    event Action<string> OnSceneUnloaded;

    /// <summary>True from the moment a load begins until an unload begins.</summary>
    bool IsLoaded(string sceneName);

    /// <summary>The caller's bindings surround the scene's own.</summary>
    Task LoadScene(string sceneName, LoadMode mode, Action<Container>? extraBindings = null, Action<Container>? extraBindingsLate = null);
    Task UnloadScene(string sceneName);
}
