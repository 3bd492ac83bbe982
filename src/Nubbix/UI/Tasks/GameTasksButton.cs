using System.Numerics;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Tasks;

/// <summary>The header's tasks button, with a badge that counts unclaimed rewards. It appears once the player has learnt to skip the pet's sleep.</summary>
public sealed class GameTasksButton : DataBindingView
{
    private readonly RectNode _badge = Badge.Template(new Vector2(30, 30));

    [Inject] private readonly SignalBus _signals = null!;
    [Inject(Optional = true)] private readonly ITutorialService? _tutorial = null;
    [Inject(Optional = true)] private readonly IGameTasksService? _tasks = null;

    public GameTasksButton() => Button = RoundButton.Template("Button", "tasks", new TasksSideButton(), _badge);

    public RectNode Button { get; }

    public RectNode Template(Vector2 place) => new("Tasks", this, Button) { AnchoredPosition = place };

    protected override void OnWake()
    {
        Button.IsActive = false;
        Button.Get<Button>()!.Clicked += () => _tasks!.TrackTaskEvent("button_pressed");
        _signals.Subscribe<GameBootstrappedSignal>(Follow);
    }

    private void Follow()
    {
        if (_tasks is not { IsInitialized: true } tasks || _tutorial is not { } tutorial)
            return;
        _signals.Subscribe<TutorialStepCompleted>(Refresh);
        Refresh();
        BindData(tasks.CountRewards, _badge.Get<Badge>()!.Show);

        void Refresh() => Button.IsActive = tutorial.IsStepCompleted(TutorialStep.TimeSkip);
    }
}
