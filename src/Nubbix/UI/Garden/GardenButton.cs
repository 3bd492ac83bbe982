using Nubbix.Game.Services.Experience;

namespace Nubbix.UI.Garden;

/// <summary>The way from the pet to the garden. It comes when the player knows his way about at home.</summary>
public sealed class GardenButton : Component
{
    private const int FirstLevel = 3;

    [Inject] private readonly IExperienceService _experience = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    public static RectNode Template() =>
        HomeTile.Template("Garden", "mood/garden", Look.Energy, Thing.Template("sprout", 64), new GardenButton());

    public static bool IsOpen(IExperienceService experience) => experience.Level >= FirstLevel;

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += HandlePress;
        _signals.Subscribe<LevelUpSignal>(Refresh);
        Refresh();
    }

    protected override void OnDestroy() => _signals.Unsubscribe<LevelUpSignal>(Refresh);

    private void Refresh() => Node.IsActive = IsOpen(_experience);

    // the screen with the button ends on the way
    private void HandlePress()
    {
        if (_navigator.Current is not GardenScreen)
            Container.Root.Resolve<Waits>().Forget(Command.Create<GoToGarden>(Container.Root).Execute);
    }
}
