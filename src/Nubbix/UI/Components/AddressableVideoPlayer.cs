using Nubbix.Services.Assets;

namespace Nubbix.UI;

/// <summary>Loads video clips on demand for a VideoPlayer and releases them when destroyed. The owner starts playback.</summary>
public sealed class AddressableVideoPlayer : Component
{
    private PersistentAssetContainersProvider<VideoClip> _videoContainersProvider = null!;
    private string? _currentRef;

    public required VideoPlayer Player { get; init; }

    /// <summary>Shown while a clip loads.</summary>
    public Node? Loader { get; init; }
    public string? InitialAssetRef { get; init; }

    /// <summary>Loads a clip. If loads overlap, the latest request wins.</summary>
    public async Task Load(string videoRef)
    {
        if (videoRef == _currentRef)
            return;
        _currentRef = videoRef;
        ShowLoader(true);
        var container = await _videoContainersProvider.GetContainer(videoRef);
        if (_currentRef != videoRef)
            return;
        Player.Clip = container.Asset;
        ShowLoader(false);
    }

    protected override void OnWake()
    {
        _videoContainersProvider = Container.Create<PersistentAssetContainersProvider<VideoClip>>();
        ShowLoader(false);
        if (InitialAssetRef is not null)
            Waits.Forget(Load(InitialAssetRef));
    }

    protected override void OnDestroy() => _videoContainersProvider.ReleaseContainers();

    private void ShowLoader(bool isShown)
    {
        Loader?.IsActive = isShown;
    }
}
