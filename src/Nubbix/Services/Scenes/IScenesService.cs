namespace Nubbix.Services.Scenes;

public interface IScenesService
{
    event Action<string, LoadMode> OnSceneLoaded;
    event Action<string> OnSceneUnloaded;

    /// <summary>True from the moment a load begins until an unload begins.</summary>
    bool IsLoaded(string sceneName);

    /// <summary>Loads a scene. extraBindings are installed before the scene's own, extraBindingsLate after them.</summary>
    Task LoadScene(string sceneName, LoadMode mode, Action<Container>? extraBindings = null, Action<Container>? extraBindingsLate = null);
    Task UnloadScene(string sceneName);
}
