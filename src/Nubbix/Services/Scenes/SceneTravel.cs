namespace Nubbix.Services.Scenes;

/// <summary>Takes the player to another scene behind a loader.</summary>
public sealed class SceneTravel(
    IScenesService scenes, [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.RootLoader)] QueueNavigator loaders, UILocker locker, Waits waits)
{
    private const int FirstPictures = 3;

    public bool IsUnderWay { get; private set; }

    /// <summary>They take long, and nobody should see them being made.</summary>
    public static async Task DrawFirstPictures(Waits waits)
    {
        for (var picture = 0; picture < FirstPictures; picture++)
            await waits.EndOfFrame();
    }

    /// <summary>What opens the scene's screen runs before the player sees anything. Additive: where he is now stays as it is, and he comes back to it.</summary>
    public async Task GoTo(string scene, Action<Container>? bind = null, Action? arrive = null, LoadMode mode = LoadMode.Single)
    {
        // a second press would set out for elsewhere before the loader covers everything
        locker.Activate(this);
        IsUnderWay = true;
        // the splash screen covers the first loading already
        var loader = screens.Current is BootstrapUIScreen ? null : loaders.Enqueue<LoaderAlert>();
        try
        {
            await scenes.LoadScene(scene, mode, bind);
            await DrawFirstPictures(waits);
            arrive?.Invoke();
        }
        finally
        {
            IsUnderWay = false;
            locker.Deactivate(this);
            if (loader is not null)
                _ = loaders.CreateCloseRequest(loader);
        }
    }
}
