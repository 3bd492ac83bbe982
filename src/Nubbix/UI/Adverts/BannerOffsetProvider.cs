using Nubbix.Services.Ads;

namespace Nubbix.UI.Adverts;

/// <summary>Insets the top of its stretched node by the banner's height while the banner is shown.</summary>
public sealed class BannerOffsetProvider : Component
{
    [Inject(Optional = true)] private readonly IAdsService? _ads = null;

    private float _lastOffset;

    protected override void OnLateUpdate()
    {
        var offset = _ads is { IsBannerActive: true } ? _ads.GetBannerHeight() : 0;
        if (offset == _lastOffset)
            return;
        _lastOffset = offset;
        Rect.Stretch(top: offset);
    }
}
