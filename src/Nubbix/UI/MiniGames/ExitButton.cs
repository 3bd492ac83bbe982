using Nubbix.Game.MiniGames;
using Nubbix.Services.AppState;

namespace Nubbix.UI.MiniGames;

/// <summary>Pauses the play and asks whether to leave it. So does a look at another window.</summary>
public sealed class ExitButton : Component
{
    [Inject] private readonly IMiniGameManager _game = null!;
    [Inject] private readonly IMiniGameModalProcessor _results = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject(NavigatorId.RootModals)] private readonly QueueNavigator _modals = null!;

    private QuitModal? _modal;

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += Ask;
        _signals.Subscribe<AppStateChangeSignal>(OnFocusChange, Lifetime);
    }

    protected override void OnDestroy() => _ = _modals.CreateCloseRequest(_modal);

    private void OnFocusChange(AppStateChangeSignal state)
    {
        if (!state.HasFocus)
            Ask();
    }

    private void Ask()
    {
        if (_game.IsPaused)
            return;
        _game.Pause(this);
        _modal = _modals.Enqueue<QuitModal>();
        _modal.OnClose.AddListener(() => _game.Resume(this));
        _modal.OnQuit.AddListener(() => _results.TryRaiseRewardScreen(interOnQuit: false, isContinue: false));
    }
}
