/*
 * Builds a dialog with a row of game cards and a button for the full list. Template asks Choose
 * for the games before the dialog exists, and OnStart then wires the clicks, so that picking a
 * card or the list also closes the dialog.
 */
using System.Numerics;
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.UI.MiniGames;

/// <summary>Offers two unlocked mini games, including the currently promoted one unless it is locked, and a button for the full list.</summary>
public sealed class PlayMiniGameModal : DefaultModal
{
    private const int Placements = 2;
    private const float Scale = 0.88f;

    private readonly RectNode _playButton = TextButton.Template("All", "games/all", Look.Energy);

    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screens = null!;

    public static RectNode Template(Container scope)
    {
        var modal = new PlayMiniGameModal();
        var row = new RectNode("Games", new RowLayout { Spacing = 20 })
            { AnchoredPosition = new Vector2(0, 20), SizeDelta = new Vector2(2 * MiniGameItem.Size.X + 20, MiniGameItem.Size.Y), Scale = new Vector3(Scale) };
        foreach (var (index, entry) in Choose(scope).Index())
            row.Add(MiniGameItem.Template(entry, index));
        modal._playButton.AnchoredPosition = new Vector2(0, -170);
        return modal.Build("games/choice", new Vector2(680, 520), hasCross: true, row, modal._playButton);
    }

    protected override void OnStart()
    {
        base.OnStart();
        foreach (var item in Node.GetInChildren<MiniGameItem>())
            item.ButtonComponent.Clicked += HandleCloseButtonClick;
        _playButton.Get<Button>()!.Clicked += () =>
        {
            HandleCloseButtonClick();
            // The dialog may have been opened over the list itself, in which case closing it is
            // enough and a second copy isn't pushed.
            if (_screens.Front is not MiniGamesScreen)
                _screens.Push<MiniGamesScreen>(MiniGamesScreen.GetContextDecorator(showInter: false, forceGames: true));
        };
    }

    private static IReadOnlyList<GameEntry> Choose(Container scope)
    {
        var open = GamesList.Of(scope).Where(entry => !entry.IsLocked).ToArray();
        // With fewer than two unlocked games the row is shorter, down to empty when none is open.
        var drawn = scope.Resolve<Random>().GenerateUniqueInArray([.. open], Math.Min(Placements, open.Length));
        var promoted = Array.Find(open, entry => entry.Game.Id == scope.Resolve<IMiniGamesService>().GetPriorGameConfig()?.Id);
        // If B and C were drawn and A is promoted, the result is A and C. Slot 0 exists here,
        // because a promoted game found among the open ones means at least one was drawn.
        if (promoted is not null && !drawn.Contains(promoted))
            drawn[0] = promoted;
        return drawn;
    }
}
