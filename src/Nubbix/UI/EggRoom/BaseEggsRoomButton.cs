using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.EggRoom;

/// <summary>Base of the egg room's buttons. Each is visible only in those states of the room's state machine in which it applies.</summary>
public abstract class BaseEggsRoomButton : DataBindingView
{
    private const float AnimationTime = 0.3f;

    [Inject] private readonly ITutorialService _tutorialService = null!;
    [Inject] private readonly Tweens _tweens = null!;

    protected RectNode Face { get; private set; } = null!;

    [Inject] protected EggsRoomStateMachine RoomStateMachine { get; private init; } = null!;

    /// <summary>True on the tutorial visit, when most buttons stay hidden.</summary>
    protected bool IsFirstVisit { get; private set; }

    protected virtual bool IsValidState => RoomStateMachine.CurrentState is TakeEggState && !IsFirstVisit;

    public RectNode Template(RectNode face)
    {
        Face = face;
        return new RectNode(GetType().Name, this, face).Stretch();
    }

    /// <summary>Handles a click. Not needed if the button's node has its own click handler.</summary>
    protected virtual void HandlePress() { }

    protected override void OnWake()
    {
        IsFirstVisit = !_tutorialService.IsStepCompleted(TutorialStep.EggRoomTutorialTypeEgg);
        Face.Get<Button>()!.Clicked += HandlePress;
    }

    protected override void OnStart()
    {
        BindData(() => IsValidState, UpdateVisibility);
        // only later changes are animated
        _tweens.Kill(Face);
        (Face.IsActive, Face.Scale) = (IsValidState, new(1));
    }

    protected virtual void UpdateVisibility(bool isVisible)
    {
        if (!isVisible && !Face.IsActive)
            return;
        _tweens.Kill(Face);
        Face.IsActive = true;
        Face.Scale = new(isVisible ? 0 : 1);
        _tweens.ScaleTo(Face, isVisible ? 1 : 0, AnimationTime).Ease(isVisible ? Ease.OutBack : Ease.InBack).OnDone(() => Face.IsActive = isVisible);
    }
}
