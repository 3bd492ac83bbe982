/*
 * Builds the side panel's tasks entry and opens the tasks screen when it is pressed. Template
 * passes this component along with the entry's other parts, and OnWake relies on finding a Button
 * on the same node.
 */
using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Tasks;

/// <summary>Makes the Button on its node open the tasks screen.</summary>
public sealed class TasksSideButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    /// <summary>Builds the tasks entry of the side panel.</summary>
    public static RectNode Template()
    {
        // The highlighter and the badge node share this image, so what the highlighter does to it
        // shows on the entry. A radius of 9 on a size of 18 makes it a dot.
        var badge = new Image { Color = Look.Food, Radius = 9 };
        return SidePanelNavButton.Template("Tasks", "home/tasks", Thing.Template("tasks", 56), new TasksSideButton(),
            new GameActivityHighlighter([typeof(GameTasksAvailabilityChecker)], badge), new RectNode("Badge", badge) { AnchoredPosition = new Vector2(30, 30), SizeDelta = new Vector2(18) });
    }

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        // Pressing again while the tasks screen is in front would otherwise stack a second copy on
        // it.
        if (_navigator.Front is not TasksScreen)
            _navigator.Push<TasksScreen>();
    };
}
