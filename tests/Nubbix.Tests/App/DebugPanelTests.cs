/*
 * Fills the debug panel with twenty plain rows and a pinned one, then clicks at screen positions
 * to check which rows can be reached before and after scrolling.
 */
using System.Numerics;
using Nubbix.Tests.Pet;
using Nubbix.UI.Debug;

namespace Nubbix.Tests.App;

public sealed class DebugPanelTests
{
    [Fact]
    public void A_pinned_row_is_in_view_and_the_others_can_be_scrolled_to()
    {
        var pressed = new List<string>();
        using var game = new PetGame(change: container =>
        {
            for (var i = 0; i < 20; i++)
                container.Value(new DebugRow($"Row {i}", ("press", () => pressed.Add("row"))));
            // Registered last, yet it must be clickable without scrolling.
            container.Value(new DebugRow("Pinned", ("press", () => pressed.Add("pinned"))) { IsPinned = true });
            container.Single<DebugPanel>();
        });
        game.Host.Run(1);
        var panel = (RectNode)game.Resolve<Scene>().Root.Find("Debug panel")!;
        game.Host.Click(ButtonOf("Pinned"));
        game.Host.Run(1);
        Assert.Equal(["pinned"], pressed);

        // Measured once before scrolling, so that each drag ends at the same point.
        var top = ButtonOf("Time");
        for (var i = 0; i < 10; i++)
        {
            game.Host.Drag(panel.MiddleOnScreen, top);
            game.Host.Run(1);
        }
        // Ten drags across the rows must not count as presses.
        Assert.Equal(["pinned"], pressed);
        game.Host.Click(ButtonOf("Row 19"));
        Assert.Equal(["pinned", "row"], pressed);

        Vector2 ButtonOf(string row) => panel.Find(row)!.GetInChildren<Button>().First().Rect.MiddleOnScreen;
    }
}
