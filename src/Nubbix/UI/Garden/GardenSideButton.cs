using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Garden;

/// <summary>The side panel's button for the garden.</summary>
public sealed class GardenSideButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    public static RectNode Template()
    {
        var badge = new Image { Color = Look.Food, Radius = 9 };
        return SidePanelNavButton.Template("Garden", "home/garden", Thing.Template("sprout", 56), new GardenSideButton(),
            new GameActivityHighlighter([typeof(GardenAvailabilityChecker)], badge), new RectNode("Badge", badge) { AnchoredPosition = new Vector2(30, 30), SizeDelta = new Vector2(18) });
    }

    protected override void OnWake() => Node.Get<Button>()!.Clicked += HandlePress;

    private void HandlePress()
    {
        if (_navigator.Front is not GardenScreen)
            Command.Launch<GoToGarden>(Container);
    }
}
