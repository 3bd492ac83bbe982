using Nubbix.Game.MiniGames;
using Nubbix.Services.AppState;

namespace Nubbix.UI.MiniGames;

/// <summary>Pauses the play and asks whether to leave it. So does a look at another window.</summary>
public sealed class ExitButton : Component
{
    [Inject] private readonly IMiniGameManager _game = null!;
    [Inject] private readonly IMiniGameModalProcessor _results = null!;
    [Inject] private readonly IAppStateService _app = null!;
    [Inject(NavigatorId.RootModals)] private readonly QueueNavigator _modals = null!;

    private QuitModal? _modal;

    protected override void OnWake() => Node.Get<Button>()!.Clicked += Ask;

    protected override void OnDestroy() => _ = _modals.CreateCloseRequest(_modal);

    /// <summary>Polled, because the focus may have gone before the play began or went on.</summary>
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

    /// <summary>The result takes over the pause. If a stage's result is up already, the play can still go on from it.</summary>
    private void Leave()
    {
        _results.TryRaiseRewardScreen(interOnQuit: false, isContinue: false);
        _game.Resume(this);
    }
}
