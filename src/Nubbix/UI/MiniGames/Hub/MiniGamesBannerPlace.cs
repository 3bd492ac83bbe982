using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.MiniGames;

/// <summary>Holds the banner above the list of mini games, and chooses again what it shows when a wardrobe item or a game is unlocked.</summary>
public sealed class MiniGamesBannerPlace : Component
{
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly IPropertiesService _properties = null!;
    [Inject] private readonly ICustomizationService _customization = null!;

    private Need? _need;
    private BaseCustomizationItemConfig? _item;

    [Inject(MiniGamesScreen.FORCE_GAMES_ID, Optional = true)] private bool ForceGames { get; init; }

    protected override void OnWake()
    {
        if (!_remoteConfig.GetValue("isOldGamesBannerLogic").BoolValue)
        {
            _signals.Subscribe<NewCustomizationUnlockedEvent>(Renew, Lifetime);
            _signals.Subscribe<MiniGameApplySignal>(Renew, Lifetime);
        }
        Renew();
    }

    /// <summary>Also runs when a screen that covered the list has closed. The most urgent need or the promoted game may have changed meanwhile, or the player has seen the new item.</summary>
    protected override void OnEnable()
    {
        if (_need is not null)
            _need = MiniGamesBanner.UrgentNeed(_properties) ?? _need;
        if (_item is not null && _customization.IsItemWatched(_item.Id))
            _item = _customization.GetPriorItem();
        foreach (var old in Node.Children.ToArray())
            old.Destroy();
        var banner = MiniGamesBanner.Template(Container, _need, _item);
        Node.IsActive = banner is not null;
        Rect.SizeDelta = banner?.SizeDelta ?? Vector2.Zero;
        if (banner is not null)
            Node.Add(banner);
    }

    private void Renew()
    {
        if (!MiniGamesBanner.IsWanted(_tutorial, _remoteConfig))
            Node.IsActive = false;
        else if (!ForceGames)
            (_need, _item) = (MiniGamesBanner.UrgentNeed(_properties), _customization.GetPriorItem());
        if (IsRunning)
            OnEnable();
    }
}
