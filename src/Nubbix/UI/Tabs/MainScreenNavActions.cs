using Nubbix.Game.Commands.Gameplay.Contexts;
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

/// <summary>Where a tab leads.</summary>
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

/// <summary>To a place with a scene of its own. Who isn't there travels first, and arrives in the same tab.</summary>
public abstract class JourneyNavAction<T, TJourney>(string targetTabId, string scene, Scenes scenes, Container container) : MainScreenNavAction<T>(targetTabId)
    where T : StackScreen where TJourney : Command
{
    public override void Navigate(StackNavigator navigator)
    {
        if (scenes.Find(scene) is null)
            Command.Launch<TJourney>(container);
        else
            base.Navigate(navigator);
    }
}

public sealed class VivarokTabNavAction(Scenes scenes, Container container) : JourneyNavAction<VivarokScreen, ApplyMainGameState>("Vivarok", HomeScene.Name, scenes, container);

public sealed class EggRoomTabNavAction(Scenes scenes, Container container) : JourneyNavAction<EggRoomScreen, GoToEggRoom>("EggRoom", EggsRoomScene.Name, scenes, container);

public sealed class GardenTabNavAction(Scenes scenes, Container container) : JourneyNavAction<GardenScreen, GoToGarden>("Garden", GardenScene.Name, scenes, container);

public sealed class GamesTabNavAction() : MainScreenNavAction<MiniGamesScreen>("Games")
{
    protected override Action<Container> ContextDecorator => scope => scope.Value(true, MiniGamesScreen.SHOW_INTER_ID);
}

public sealed class CustomizationTabNavAction() : MainScreenNavAction<CustomizationChestsSliderScreen>("Customization");

public sealed class TasksTabNavAction() : MainScreenNavAction<TasksScreen>("Tasks");
