/*
 * Fills the container with what the mini games share, then lets the games add their own
 * registrations. Install hands over the screens and modals as template methods, so their node
 * trees are not built here, and names the navigator each belongs to. A debug row and the texts
 * follow, and last come the installers of six games, which get the same container.
 */
using Nubbix.Game.MiniGames.BubbleSmile;
using Nubbix.Game.MiniGames.MusicAndDance;
using Nubbix.Game.MiniGames.Plank;
using Nubbix.Game.MiniGames.Snake;
using Nubbix.Game.MiniGames.StairMaster;
using Nubbix.Game.MiniGames.StuffNinja;
using Nubbix.UI.Debug;

namespace Nubbix.UI.MiniGames;

/// <summary>Registers all mini games and their shared screens and texts.</summary>
public static class MiniGamesInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<MiniGamesScreen>(NavigatorId.RootScreens, MiniGamesScreen.Template);
        container.AddScreen<MiniGameRewardScreen>(NavigatorId.RootScreens, MiniGameRewardScreen.Template);
        // The id must match the navigator that later opens the modal: the debug row enqueues
        // PlayMiniGameModal on RootModals, so it is registered there.
        container.AddScreen<QuitModal>(NavigatorId.RootModals, QuitModal.Template);
        container.AddScreen<MinigameCompleteModal>(NavigatorId.RootModals, MinigameCompleteModal.Template);
        container.AddScreen<NotEnoughEnergyModal>(NavigatorId.RootModals, NotEnoughEnergyModal.Template);
        container.AddScreen<BrokenGameModal>(NavigatorId.RootModals, BrokenGameModal.Template);
        container.AddScreen<PlayMiniGameModal>(NavigatorId.RootModals, PlayMiniGameModal.Template);
        // The navigator is resolved inside the action, when the row is used, so it need not be
        // available while this method runs.
        container.Value(new DebugRow("Games", ("a choice", () => container.Resolve<QueueNavigator>(NavigatorId.RootModals).Enqueue<PlayMiniGameModal>())));
        // Names in braces are filled from the properties of the token object given to the caption:
        // play/best with score = 12 reads "Best: 12". Renaming a placeholder here means renaming
        // the property where the caption is built, and the keys must match those passed to the
        // templates, such as play/home.
        container.AddTexts(
            ("games/choice", "Time to play!"), ("games/all", "All games"),
            ("home/games", "Games"), ("games/play", "Play"), ("games/claim", "Open"), ("games/level", "Level {level}"),
            ("game/moonhop", "Moon hop"), ("game/starcatch", "Star catch"), ("game/heartmatch", "Heart match"),
            ("game/sunchase", "Sun chase"), ("game/timetrial", "Time trial"), ("game/sproutrace", "Sprout race"),
            ("game/gifthunt", "Gift hunt"), ("game/lamplighter", "Lamp lighter"), ("game/gearworks", "Gear works"),
            ("games/satiety", "Hungry!"), ("games/hygiene", "Dirty!"), ("games/energy", "Tired!"),
            ("play/paused", "Paused"), ("play/stay", "Play on"), ("play/leave", "Leave"),
            ("play/over", "One more try?"), ("play/continue", "Go on"), ("play/again", "Again"), ("play/home", "Home"),
            ("play/best", "Best: {score}"), ("play/experience", "+{count} EXP"),
            ("result/win", "Well done!"), ("result/fail", "Good game!"), ("result/multiplied", "x{multiplier} rewards"),
            ("result/experience", "{amount} EXP"), ("result/egg", "Your points hatch an egg"), ("result/egg-rests", "The next egg needs time"),
            ("play/broken", "Oh no!"), ("play/broken-story", "This game didn't want to start. Try another one, or this one later."),
            ("tired/title", "So tired!"), ("tired/story", "Your pet would rather sleep than play now."), ("tired/play", "Play anyway"), ("tired/energy", "Get energy"));

        PlankInstaller.Install(container);
        StairMasterInstaller.Install(container);
        MusicAndDanceInstaller.Install(container);
        BubbleSmileInstaller.Install(container);
        StuffNinjaInstaller.Install(container);
        SnakeInstaller.Install(container);
    }
}
