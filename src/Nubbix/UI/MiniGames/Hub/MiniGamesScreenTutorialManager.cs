/*
 * Guides the player from the list of games into a first game. Install runs while the hub is built:
 * it registers the hub's node under ContainerId and adds the manager as the lesson for
 * MiniGameOpening. Initialize then picks one tile, sets which tiles respond and points the hand at
 * the chosen one. A press on a tile's play button completes the step, while closing or disposal
 * without such a press completes MiniGameScreenClosing.
 */
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.MiniGames;

/// <summary>Points the tutorial hand at the first game to play, or at the game of the task that opened the screen. The step is completed when a game starts.</summary>
public sealed class MiniGamesScreenTutorialManager(HelpingHand hand, [Inject(MiniGamesScreenTutorialInstaller.ContainerId)] RectNode games, Header header, ITutorialService tutorial,
    IRemoteConfigService remoteConfig, IMiniGameTask? task = null) : IInitializable, ILateDisposable
{
    private bool _isCompleted;

    public void Initialize()
    {
        header.CloseButton.Button.Clicked += HandleClose;
        var items = games.GetInChildren<MiniGameItem>().ToList();
        var name = task is null ? remoteConfig.GetValue("miniGameNameForTutorial").StringValue : $"{task.MiniGameType}";
        // fall back to any unlocked game if the configured one is missing or locked
        if ((items.Find(item => item.MiniGameId == name && !item.IsLocked) ?? items.Find(item => !item.IsLocked)) is not { } first)
            return;

        var isLockedOn = remoteConfig.GetValue("lockOnTutorialMiniGame").BoolValue;
        foreach (var item in items)
        {
            // With tiles A and B unlocked, C locked and A chosen, the lock leaves just A
            // responsive; without it A and B respond and C does not.
            item.ButtonComponent.IsInteractable = item == first || !item.IsLocked && !isLockedOn;
            item.OnPlayPressed.AddListener(Complete);
        }
        hand.Tap(() => first.Rect.MiddleOnScreen, delay: 0.3f);
    }

    public void LateDispose()
    {
        header.CloseButton.Button.Clicked -= HandleClose;
        // Covers a screen that goes away without its close button; after a press on that button
        // this records the step a second time.
        if (!_isCompleted)
            HandleClose();
    }

    private void HandleClose() => tutorial.SetStepCompleted(TutorialStep.MiniGameScreenClosing);

    private void Complete()
    {
        _isCompleted = true;
        tutorial.SetStepCompleted(TutorialStep.MiniGameOpening);
        hand.Leave();
    }
}

public static class MiniGamesScreenTutorialInstaller
{
    public const string ContainerId = "MiniGamesContainer";

    public static void Install(Container container, RectNode screen)
    {
        var tutorial = container.Resolve<ITutorialService>();
        if (tutorial.IsStepCompleted(TutorialStep.MiniGameOpening))
            tutorial.SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
        container.Value(screen, ContainerId);
        container.AddLesson<MiniGamesScreenTutorialManager>(TutorialStep.MiniGameOpening, screen);
    }
}
