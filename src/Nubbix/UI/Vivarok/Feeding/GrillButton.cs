using System.Numerics;
using Nubbix.Game.Services.Foods;
using Nubbix.Services.Analytics;
using Nubbix.UI.Fridge;

namespace Nubbix.UI.Vivarok;

/// <summary>Opens the fridge, and shows how many kinds of substance there are to melt.</summary>
public sealed class GrillButton : DataBindingView
{
    [Inject] private readonly IFoodService _foodService = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screens = null!;

    public required Counter Counter { get; init; }

    public static RectNode Template()
    {
        var count = Counter.Template(new Vector2(40, 34), fontSize: 22, isSingleItemPresented: true);
        count.AnchoredPosition = new Vector2(42, 44);
        return HomeTile.Template("Grill", "food/grill", Color.Hex("FF5FA2"), Thing.Template("sun-wand", 74), new GrillButton { Counter = count.Get<Counter>()! }, count);
    }

    protected override void OnStart()
    {
        Node.Get<Button>()!.Clicked += HandlePress;
        BindData(_foodService.GetSubstanceRecordsCount, Counter.SetCountText);
    }

    private void HandlePress()
    {
        if (_screens.Front is not VivarokScreen)
            return;
        _analyticsService.TrackEvent("satiety", "fridge_opened");
        _screens.Push<FridgeScreen>();
    }
}
