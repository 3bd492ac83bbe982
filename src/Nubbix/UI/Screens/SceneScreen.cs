using Nubbix.Services.Scenes;

namespace Nubbix.UI;

/// <summary>A screen over a scene of its own. Whatever took the scene's place, it is there again when the player comes back.</summary>
public abstract class SceneScreen : FadingStackScreen
{
    [Inject] private readonly IScenesService _scenes = null!;
    [Inject] private readonly SceneTravel _travel = null!;

    protected abstract string SceneName { get; }

    public bool IsSceneLoaded() => _scenes.IsLoaded(SceneName);

    public override void OnBecameActive()
    {
        base.OnBecameActive();
        if (!IsSceneLoaded())
            Waits.Forget(_travel.GoTo(SceneName));
    }
}
