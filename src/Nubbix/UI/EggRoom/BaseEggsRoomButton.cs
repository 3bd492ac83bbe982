using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.EggRoom;

/// <summary>A button of the egg room, which is there only while it has a meaning.</summary>
public abstract class BaseEggsRoomButton : DataBindingView
{
    private const float AnimationTime = 0.3f;

    [Inject] private readonly ITutorialService _tutorialService = null!;
    [Inject] private readonly Tweens _tweens = null!;

    protected RectNode Face { get; private set; } = null!;

    [Inject] protected EggsRoomStateMachine RoomStateMachine { get; private init; } = null!;

    /// <summary>Its one egg is all that the player should see then.</summary>
    protected bool IsFirstVisit { get; private set; }

    protected virtual bool IsValidState => RoomStateMachine.CurrentState is TakeEggState && !IsFirstVisit;

    public RectNode Template(RectNode face)
    {
        Face = face;
        return new RectNode(GetType().Name, this, face).Stretch();
    }

    /// <summary>Some faces know by themselves what a press means.</summary>
    protected virtual void HandlePress() { }

    protected override void OnWake()
    {
        IsFirstVisit = !_tutorialService.IsStepCompleted(TutorialStep.EggRoomTutorialTypeEgg);
        Face.Get<Button>()!.Clicked += HandlePress;
    }

    protected override void OnStart()
    {
        Face.IsActive = false;
        BindData(() => IsValidState, UpdateVisibility);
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
