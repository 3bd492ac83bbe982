using Nubbix.Game.MiniGames;
using Nubbix.Services.AppState;

namespace Nubbix.UI.MiniGames;

/// <summary>Pauses the round and asks whether to quit, on a click or when the window loses the focus.</summary>
public sealed class ExitButton : Component
{
    [Inject] private readonly IMiniGameManager _game = null!;
    [Inject] private readonly IMiniGameModalProcessor _results = null!;
    [Inject] private readonly IAppStateService _app = null!;
    [Inject(NavigatorId.RootModals)] private readonly QueueNavigator _modals = null!;

    private QuitModal? _modal;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += Ask;

    protected override void OnDestroy() => _ = _modals.CreateCloseRequest(_modal);

    /// <summary>Checks the window's focus every frame, because it may have been lost before the round started or resumed.</summary>
    protected override void OnUpdate()
    {
        if (!_app.HasFocus)
            Ask();
    }

    private void Ask()
    {
        if (!_game.CanBeInterrupted)
            return;
        _game.Pause(this);
        _modal = _modals.Enqueue<QuitModal>();
        _modal.OnClose.AddListener(() => _game.Resume(this));
        _modal.OnQuit.AddListener(Leave);
    }

    /// <summary>
    /// Shows the result screen, which takes over the pause from this button. If a stage's result is already shown, the player can still continue the round from there.
    /// </summary>
    private void Leave()
    {
        _results.TryRaiseRewardScreen(interOnQuit: false, isContinue: false);
        _game.Resume(this);
    }
}
