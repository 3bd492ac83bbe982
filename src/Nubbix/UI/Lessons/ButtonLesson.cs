using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI;

/// <summary>Points the tutorial hand at a button until the player has pressed it once. The button may outlive the lesson's screen, so Dispose unsubscribes from it.</summary>
public abstract class ButtonLesson(HelpingHand hand, RectNode button, ITutorialService tutorial, TutorialStep step) : IInitializable, IDisposable
{
    protected ITutorialService Tutorial => tutorial;
    protected virtual bool ShouldPoint => true;

    /// <summary>Offset of the fingertip from the button's centre in UI units, to keep the button's picture visible.</summary>
    protected virtual Vector2 FingerOffset => Vector2.Zero;

    /// <summary>Seconds from the start of the lesson until the hand appears.</summary>
    protected virtual float HandDelay => 0;

    public virtual void Initialize()
    {
        button.Get<Button>()!.Clicked += Complete;
        hand.Tap(() => button.IsActiveInTree && ShouldPoint ? button.MiddleOnScreen + FingerOffset : null, HandDelay);
    }

    public virtual void Dispose() => button.Get<Button>()!.Clicked -= Complete;

    protected virtual void Complete()
    {
        tutorial.SetStepCompleted(step);
        hand.Leave();
    }
}
