using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.EggRoom;

/// <summary>A button of the egg room, which is there only while it has a meaning.</summary>
public abstract class BaseEggsRoomButton : DataBindingView
{
    private const float AnimationTime = 0.3f;

    [Inject] private readonly ITutorialService _tutorialService = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private RectNode _face = null!;

    [Inject] protected EggsRoomStateMachine RoomStateMachine { get; private init; } = null!;

    /// <summary>Its one egg is all that the player should see then.</summary>
    protected bool IsFirstVisit { get; private set; }

    protected virtual bool IsValidState => RoomStateMachine.CurrentState is TakeEggState && !IsFirstVisit;

    public RectNode Template(RectNode face)
    {
        _face = face;
        var node = new RectNode(GetType().Name, this, face);
        node.Stretch();
        return node;
    }

    protected abstract void HandlePress();

    protected override void OnWake()
    {
        IsFirstVisit = !_tutorialService.IsStepCompleted(TutorialStep.EggRoomTutorialTypeEgg);
        _face.Get<Button>()!.Clicked += HandlePress;
    }

    protected override void OnStart()
    {
        _face.IsActive = false;
        BindData(() => IsValidState, UpdateVisibility);
    }

    protected virtual void UpdateVisibility(bool isVisible)
    {
        if (!isVisible && !_face.IsActive)
            return;
        _tweens.Kill(_face);
        _face.IsActive = true;
        _face.Scale = new(isVisible ? 0 : 1);
        _tweens.ScaleTo(_face, isVisible ? 1 : 0, AnimationTime).Ease(isVisible ? Ease.OutBack : Ease.InBack).OnDone(() => _face.IsActive = isVisible);
    }
}
