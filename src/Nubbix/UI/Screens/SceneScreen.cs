using Nubbix.Services.Scenes;

namespace Nubbix.UI;

/// <summary>A screen over a scene of its own. Whatever took the scene's place, it is there again when the player comes back.</summary>
public abstract class SceneScreen : FadingStackScreen
{
    [Inject] private readonly IScenesService _scenes = null!;
    [Inject(NavigatorId.RootLoader)] private readonly QueueNavigator _loaders = null!;

    protected abstract string SceneName { get; }

    public bool IsSceneLoaded() => _scenes.IsLoaded(SceneName);

    public override void OnBecameActive()
    {
        base.OnBecameActive();
        Waits.Forget(TryLoadScene);
    }

    private async Task TryLoadScene()
    {
        if (IsSceneLoaded())
            return;
        var loader = _loaders.Enqueue<LoaderAlert>();
        try
        {
            await _scenes.LoadScene(SceneName, LoadMode.Single);
        }
        finally
        {
            _ = _loaders.CreateCloseRequest(loader);
        }
    }
}
