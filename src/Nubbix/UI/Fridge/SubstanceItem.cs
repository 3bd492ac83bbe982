/*
 * Shows one food in jelly with its count, and leads from a tap to the melting screen. Template
 * builds the node around the item, and OnStart binds the counter and the video icon to Count,
 * which is read from the food service each time. HandlePress reports the tap, obtains more of the
 * substance if none is left, and then opens the melting screen.
 */
using System.Numerics;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Shops;
using Nubbix.Services.Analytics;
using Nubbix.UI.Melting;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Fridge;

/// <summary>A substance (food in jelly) in the fridge. A tap opens the melting screen.</summary>
public sealed class SubstanceItem : FoodView
{
    [Inject] private readonly IFoodService _foodService = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly Log _log = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screens = null!;

    /// <summary>Video advert icon, shown instead of the count when none of this substance is left.</summary>
    private readonly RectNode _videoMark = VideoMark.Template().In(-36, -157);
    private readonly InvokableEvent<FoodType> _onSubstancePressed = new();
    /// <summary>
    /// True while HandlePress waits for the advert, so that a second tap can't start another
    /// purchase.
    /// </summary>
    private bool _isChosen;

    public required Counter Counter { get; init; }

    public Event<FoodType> OnSubstancePressed => _onSubstancePressed;

    protected override bool IsSubstance => true;

    private int Count => _foodService.GetSubstanceRecordByType(FoodType).Count;

    public static RectNode Template(FoodType type)
    {
        var count = Counter.Template(new Vector2(52, 40), fontSize: 26, isSingleItemPresented: true);
        count.AnchoredPosition = new Vector2(70, -62);
        var item = new SubstanceItem { FoodType = type, Counter = count.Get<Counter>()! };
        return new RectNode(type.ToString(), item, new Button(), new ButtonSound(), new CanvasGroup(),
            Layer("Shadow", item.ShadowImage), Layer("Jelly", item.FoodImage), count, item._videoMark) { SizeDelta = new Vector2(212, 190) };

        static RectNode Layer(string name, Image picture) => new(name, picture) { SizeDelta = new Vector2(206) };
    }

    protected override void OnStart()
    {
        base.OnStart();
        Node.Get<Button>()!.Clicked += () => Waits.Forget(HandlePress);
        BindData(() => Count, Counter.SetCountText);
        BindData(() => Count < 1, isEmpty => _videoMark.IsActive = isEmpty);
    }

    /// <summary>Opens the melting screen. If none of this substance is left, the player first watches a video advert to get more. Repeated taps are ignored.</summary>
    private async Task HandlePress()
    {
        _onSubstancePressed.Invoke(FoodType);
        // The check of the current screen takes over once _isChosen is cleared: after the melting
        // screen is pushed, late taps find another screen on top and stop here.
        if (_isChosen || _screens.Current is not FridgeScreen)
            return;
        _isChosen = true;
        try
        {
            if (Count < 1)
                await Command.Create<ReceiveSubstance>(Container).SetItem(FoodType, ShopPrice.OneVideo).Execute();
        }
        catch (Exception exception)
        {
            _log.Message(exception.ToString());
            // A failed purchase ends here, so the melting screen doesn't open without a substance
            // and no choice is tracked. The finally block still runs, which lets the player tap
            // again.
            return;
        }
        finally
        {
            _isChosen = false;
        }
        _analyticsService.TrackEvent("satiety", "substance_chosen", new() { ["substance_type"] = $"{FoodType}" });
        _screens.Push<MeltingScreen>(MeltingScreen.GetContextDecorator(_foodService.GetFoodConfigByType(FoodType)!));
    }
}
