using System.Numerics;
using Nubbix.Services.Ads;

namespace Nubbix.UI.Adverts;

/// <summary>Lies over a title. Whoever knows about it, and presses often enough, comes to the desk where adverts are tested.</summary>
public sealed class AdvertDeskDoor : Component
{
    private const int Knocks = 5;

    private int _headerClickCounter;

    [Inject] private readonly IAdsService _ads = null!;

    public static RectNode Template() => new("Title", new Button { Style = PressStyle.None }, new AdvertDeskDoor()) { SizeDelta = new Vector2(300, 70) };

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        if (_headerClickCounter++ < Knocks)
            return;
        _headerClickCounter = 0;
        _ads.ShowDebugMenu();
    };
}
