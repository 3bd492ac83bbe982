using Nubbix.Services.Assets;

namespace Nubbix.UI;

/// <summary>Loads videos only while somebody may watch them, and gives them to a player. The owner decides when they play.</summary>
public sealed class AddressableVideoPlayer : Component
{
    private PersistentAssetContainersProvider<VideoClip> _videoContainersProvider = null!;
    private string? _currentRef;

    public required VideoPlayer Player { get; init; }

    /// <summary>Shows while a clip loads.</summary>
    public Node? Loader { get; init; }
    public string? InitialAssetRef { get; init; }

    /// <summary>The clip asked for last is the one that stays.</summary>
    public async Task Load(string videoRef)
    {
        if (videoRef == _currentRef)
            return;
        _currentRef = videoRef;
        ShowLoader(true);
        try
        {
            var container = await _videoContainersProvider.GetContainer(videoRef);
            if (_currentRef == videoRef)
                Player.Clip = container.Asset;
        }
        catch when (_currentRef == videoRef)
        {
            // the next request may have more luck
            _currentRef = null;
            throw;
        }
        finally
        {
            if (_currentRef == videoRef || _currentRef is null)
                ShowLoader(false);
        }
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
