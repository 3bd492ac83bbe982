using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Vivarok;
using Nubbix.UI.Customization;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Garden;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Tabs;

/// <summary>Opens the screen of one tab.</summary>
public interface IMainScreenNavAction
{
    string TargetTabId { get; }
    void Navigate(StackNavigator navigator);
}

public abstract class MainScreenNavAction<T>(string targetTabId) : IMainScreenNavAction where T : StackScreen
{
    public string TargetTabId => targetTabId;
    protected virtual Action<Container>? ContextDecorator => null;

    public virtual void Navigate(StackNavigator navigator) => navigator.ResetTo<T>(ContextDecorator);
}

/// <summary>Opens a tab that has its own scene. If the scene isn't loaded, launches the command TJourney, which loads it and then opens the tab.</summary>
public abstract class JourneyNavAction<T, TJourney>(string targetTabId, string scene, Scenes scenes, Container container) : MainScreenNavAction<T>(targetTabId)
    where T : StackScreen where TJourney : Command
{
    /// <summary>Extra arguments for the command.</summary>
    protected virtual object[] JourneyArguments => [];

    public override void Navigate(StackNavigator navigator)
    {
        if (scenes.Find(scene) is null)
            Command.Launch<TJourney>(container, JourneyArguments);
        else
            base.Navigate(navigator);
    }
}

/// <summary>Opens a tab whose screen needs the home scene. When the player comes from the garden or the egg room, the home scene is loaded first.</summary>
public abstract class HomeNavAction<T>(string targetTabId, Scenes scenes, Container container) : MainScreenNavAction<T>(targetTabId) where T : StackScreen
{
    public override void Navigate(StackNavigator navigator)
    {
        if (scenes.Find(HomeScene.Name) is null)
            container.Resolve<Waits>().Forget(TravelHome);
        else
            base.Navigate(navigator);
    }

    private async Task TravelHome()
    {
        await Command.Create<ApplyMainGameState>(container).Execute();
        container.Resolve<StackNavigator>(NavigatorId.RootScreens).ResetTo<MainScreen>(MainScreen.GetContextDecorator(this));
    }
}

public sealed class VivarokTabNavAction(Scenes scenes, Container container) : JourneyNavAction<VivarokScreen, ApplyMainGameState>("Vivarok", HomeScene.Name, scenes, container)
{
    /// <summary>The care screen to open with the tab. None keeps the current one.</summary>
    public ContextType TargetContext { get; init; }
    protected override object[] JourneyArguments => [TargetContext];

    public override void Navigate(StackNavigator navigator)
    {
        base.Navigate(navigator);
        (navigator.Current as VivarokScreen)?.SetTargetContextId(TargetContext);
    }
}

public sealed class EggRoomTabNavAction(Scenes scenes, Container container) : JourneyNavAction<EggRoomScreen, GoToEggRoom>("EggRoom", EggsRoomScene.Name, scenes, container);

public sealed class GardenTabNavAction(Scenes scenes, Container container) : JourneyNavAction<GardenScreen, GoToGarden>("Garden", GardenScene.Name, scenes, container);

public sealed class GamesTabNavAction(Scenes scenes, Container container) : HomeNavAction<MiniGamesScreen>("Games", scenes, container)
{
    public bool ShowInter { get; init; } = true;
    public bool ForceGames { get; init; }

    protected override Action<Container> ContextDecorator => MiniGamesScreen.GetContextDecorator(ShowInter, ForceGames);
}

public sealed class CustomizationTabNavAction(Scenes scenes, Container container) : HomeNavAction<CustomizationChestsSliderScreen>("Customization", scenes, container);

public sealed class TasksTabNavAction(Scenes scenes, Container container) : HomeNavAction<TasksScreen>("Tasks", scenes, container);
