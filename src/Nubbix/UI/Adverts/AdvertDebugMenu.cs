/*
 * Builds a column of six buttons for trying out adverts. The first four only set or clear flags on
 * the practice network and leave the menu open, so failures can be combined before an advert is
 * requested. The last two go through Show, which closes the menu and starts the advert by way of
 * the mediation adapter.
 */
using System.Numerics;
using Nubbix.Services.Ads.Adapters;

namespace Nubbix.UI.Adverts;

/// <summary>Debug menu for adverts: makes the practice network simulate failures, or shows an advert.</summary>
public sealed class AdvertDebugMenu : DefaultModal
{
    private static readonly Vector2 Size = new(600, 760);

    [Inject] private readonly MediationAdsAdapter _adapter = null!;

    public static RectNode Template(Container scope)
    {
        var network = scope.Resolve<PracticeNetwork>();
        // Created before the actions because the last two capture it. They read _adapter only when
        // pressed, so it may still be null while the template is being built.
        var menu = new AdvertDebugMenu();
        (string Name, string Key, Color Color, Action Press)[] actions =
        [
            ("Load fails", "desk/load", Look.Food, () => network.NextLoadFails = true),
            ("Display fails", "desk/display", Look.Food, () => network.NextDisplayFails = true),
            ("Never ready", "desk/never", Look.Food, () => network.IsNeverReady = true),
            ("All well", "desk/well", Look.Energy, () => (network.NextLoadFails, network.NextDisplayFails, network.IsNeverReady) = (false, false, false)),
            ("Advert", "desk/advert", Look.Water, () => menu.Show(menu._adapter.TryShowInterstitial)),
            ("Video", "desk/video", Look.Water, () => menu.Show(menu._adapter.TryShowRewarded)),
        ];
        return menu.Build("desk/title", Size, hasCross: true, [.. actions.Select(Row)]);

        static RectNode Row((string Name, string Key, Color Color, Action Press) action, int index)
        {
            // Rows are 100 apart and 84 high, which leaves gaps of 16: index 0 sits at 200 and
            // index 5 at -300. A seventh row would need a taller Size.
            var row = TextButton.Template(action.Name, action.Key, action.Color);
            (row.SizeDelta, row.AnchoredPosition) = (new Vector2(500, 84), new Vector2(0, 200 - 100 * index));
            row.Get<Button>()!.Clicked += action.Press;
            return row;
        }
    }

    /// <summary>Closes the menu and shows the advert, ignoring cooldowns.</summary>
    private void Show(Func<Task<bool>> show)
    {
        // The menu closes before the advert is requested. Waits comes from the root container, so
        // the running task doesn't depend on this menu's own scope.
        HandleCloseButtonClick();
        Container.Root.Resolve<Waits>().Forget(show);
    }
}
