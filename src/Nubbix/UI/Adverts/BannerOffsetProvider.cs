using Nubbix.Services.Ads;

namespace Nubbix.UI.Adverts;

/// <summary>Keeps what lies on its stretched node clear of the banner.</summary>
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
