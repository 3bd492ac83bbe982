using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.MiniGames;

/// <summary>Holds the banner above the list of mini games, and rebuilds it when a wardrobe item or a game is unlocked.</summary>
public sealed class MiniGamesBannerPlace : Component
{
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;

    [Inject(MiniGamesScreen.FORCE_GAMES_ID, Optional = true)] private bool ForceGames { get; init; }

    protected override void OnWake()
    {
        if (!_remoteConfig.GetValue("isOldGamesBannerLogic").BoolValue)
        {
            _signals.Subscribe<NewCustomizationUnlockedEvent>(Refresh, Lifetime);
            _signals.Subscribe<MiniGameApplySignal>(Refresh, Lifetime);
        }
        Refresh();
    }

    private void Refresh()
    {
        foreach (var old in Node.Children.ToArray())
            old.Destroy();
        var banner = MiniGamesBanner.Template(Container, ForceGames);
        Node.IsActive = banner is not null;
        Rect.SizeDelta = banner?.SizeDelta ?? Vector2.Zero;
        if (banner is not null)
            Node.Add(banner);
    }
}
