using System.Numerics;
using Nubbix.Services.Ads;

namespace Nubbix.UI.Adverts;

/// <summary>A hidden button over a title that opens the advert debug menu on the sixth click.</summary>
public sealed class AdvertDebugTrigger : Component
{
    private const int IgnoredClicks = 5;

    private int _headerClickCounter;

    [Inject] private readonly IAdsService _ads = null!;

    public static RectNode Template() => new("Title", new Button { Style = PressStyle.None }, new AdvertDebugTrigger()) { SizeDelta = new Vector2(300, 70) };

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        if (_headerClickCounter++ < IgnoredClicks)
            return;
        _headerClickCounter = 0;
        _ads.ShowDebugMenu();
    };
}
