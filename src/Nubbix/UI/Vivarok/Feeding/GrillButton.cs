using System.Numerics;
using Nubbix.Game.Services.Foods;
using Nubbix.Services.Analytics;
using Nubbix.UI.Fridge;

namespace Nubbix.UI.Vivarok;

/// <summary>Opens the fridge, and shows how many types of substance (food still in jelly) it holds.</summary>
public sealed class GrillButton : DataBindingView, IReactOnScreenDisappear
{
    [Inject] private readonly IFoodService _foodService = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screens = null!;

    public required Counter Counter { get; init; }

    public static RectNode Template()
    {
        var count = Counter.Template(new Vector2(40, 34), fontSize: 22, isSingleItemPresented: true);
        count.AnchoredPosition = new Vector2(42, 44);
        var sparks = Sparkles.Template(new ParticleSystem
            { Rate = 2.5f, Life = (0.6f, 1.2f), Speed = (15, 45), Size = (10, 20), Cone = 180, Radius = 30, Spin = (-90, 90), Color = Color.Hex("FFE27A"), SizeOverLife = part => MathF.Sin(part * MathF.PI) });
        sparks.AnchoredPosition = new Vector2(0, 18);
        return HomeTile.Template("Grill", "food/grill", Color.Hex("FF5FA2"), Thing.Template("sun-wand", 74), new GrillButton { Counter = count.Get<Counter>()! }, sparks, count);
    }

    /// <summary>Stops the sparks at once, so that they don't outshine the screen's fade.</summary>
    public void OnDisappear()
    {
        foreach (var sparks in Node.GetInChildren<ParticleSystem>())
            sparks.Node.IsActive = false;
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
