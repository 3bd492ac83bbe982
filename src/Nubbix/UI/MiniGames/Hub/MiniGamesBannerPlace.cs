using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.UI.MiniGames;

/// <summary>Where the banner stands above the games. What it tells changes with what the player has.</summary>
public sealed class MiniGamesBannerPlace : Component
{
    [Inject] private readonly SignalBus _signals = null!;

    protected override void OnWake()
    {
        _signals.Subscribe<NewCustomizationUnlockedEvent>(Refresh, Lifetime);
        _signals.Subscribe<MiniGameApplySignal>(Refresh, Lifetime);
        Refresh();
    }

    private void Refresh()
    {
        foreach (var old in Node.Children.ToArray())
            old.Destroy();
        var banner = MiniGamesBanner.Template(Container);
        Node.IsActive = banner is not null;
        Rect.SizeDelta = banner?.SizeDelta ?? Vector2.Zero;
        if (banner is not null)
            Node.Add(banner);
    }
}
