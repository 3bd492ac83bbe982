namespace Nubbix.Services.Scenes;

/// <summary>Changes scenes behind a loading screen.</summary>
public sealed class SceneTravel(
    IScenesService scenes, [Inject(NavigatorId.RootLoader)] QueueNavigator loaders, UILocker locker, Waits waits, Log log)
{
    private const int FirstPictures = 3;

    public bool IsUnderWay { get; private set; }

    /// <summary>Waits for a scene's first frames, which render slowly and should stay hidden behind the loading screen.</summary>
    public static async Task DrawFirstPictures(Waits waits)
    {
        for (var picture = 0; picture < FirstPictures; picture++)
            await waits.EndOfFrame();
    }

    /// <summary>
    /// Loads a scene, waits for getReady and calls arrive before the loading screen closes. In additive mode the current scene stays loaded, to return to.
    /// With isCoveredAtOnce the loading screen doesn't fade in, for when there is nothing to see but an empty background.
    /// </summary>
    public async Task GoTo(string scene, Action<Container>? bind = null, Action? arrive = null, LoadMode mode = LoadMode.Single, Func<Task>? getReady = null, bool isCoveredAtOnce = false)
    {
        // lock input: a second click could start another transition before the loading screen is up
        locker.Activate(this);
        IsUnderWay = true;
        var loader = loaders.Enqueue<LoaderAlert>();
        if (isCoveredAtOnce)
            loader.Cover();
        try
        {
            await scenes.LoadScene(scene, mode, bind);
            await DrawFirstPictures(waits);
            if (getReady is not null)
                await getReady();
            arrive?.Invoke();
            log.Message($"Arrived in {scene}");
        }
        finally
        {
            IsUnderWay = false;
            locker.Deactivate(this);
            _ = loaders.CreateCloseRequest(loader);
        }
    }
}
