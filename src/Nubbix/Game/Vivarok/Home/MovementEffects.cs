/*
 * Listens to the pet's animator and turns its named events into short-lived nodes. Tears, drool
 * and sleep letters go through OnSkin, which attaches them to a key point of the face and lets End
 * remove them after a fixed time. Thoughts and symbols go through PopUp, which adds them to the
 * pet's own node and also watches the player's attention. State changes cut effects short: waking
 * clears the letters, and touching or feeding clears the tears and holds back new ones for a
 * while.
 */
using System.Numerics;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>Spawns visual effects for the pet's animation events: tears, drool, sleep letters, thought bubbles, and symbols for refusing and listening.</summary>
public sealed class MovementEffects(Content content) : Component
{
    /// <summary>
    /// Long enough for the slowest effect: sleep letters are emitted for 2.4 seconds and live for
    /// 3.4, so the last is gone by 5.8.
    /// </summary>
    private const float Life = 6;
    private const float DeepSadness = 0.1f, ComfortTime = 20;

    /// <summary>Probability that a tear comes with a sobbing sound; a sob for every tear would be annoying.</summary>
    private const float SobChance = 0.1f;

    /// <summary>Positions of the thought bubbles and symbols, to the upper right of the pet's head on screen.</summary>
    private static readonly Vector3 BesideHead = new(-3.1f, 6.4f, 2), BesideFeeler = new(-3.9f, 5.9f, 2), OverHead = new(-2.5f, 6.2f, 2);

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly VivarokInstance _instance = null!;
    [Inject] private readonly IPropertiesService _properties = null!;
    [Inject] private readonly Attention _attention = null!;
    [Inject] private readonly Random _random = null!;

    /// <summary>
    /// Only effects that a state change may remove early are listed here; drool is left to its
    /// timer.
    /// </summary>
    private readonly List<Node> _tears = [], _sleepLetters = [];
    private VivarokView _view = null!;
    /// <summary>
    /// Clock time before which no tear appears. It starts at 0, so a sad pet can cry without a
    /// touch or meal first.
    /// </summary>
    private double _sadFrom;

    /// <summary>True at a very low mood, unless the pet was recently touched or fed.</summary>
    private bool IsCrying => _properties.PropertiesSet.Get<MoodProperty>()!.Progress < DeepSadness && Clock.Time >= _sadFrom;

    protected override void OnStart()
    {
        _view = Node.Get<VivarokView>()!;
        _view.Animator.Reached += OnReached;
        // The state machine must exist by the time this component starts.
        _instance.StateMachine!.OnStateChange.AddListener(OnStateChanged, Lifetime);
    }

    private void OnStateChanged(VivarekStateChangeData change)
    {
        if (change.LastState is SleepState)
            Clear(_sleepLetters);
        // Goes on when a touch begins or ends, or when a food reaction begins. The end of a touch
        // restarts the comfort time, so after a touch that ends at 100 seconds the pet can't cry
        // before 120.
        if (change.CurrentState is not (BodyInteractionState or FoodReactionState) && change.LastState is not BodyInteractionState)
            return;
        _sadFrom = Clock.Time + ComfortTime;
        Clear(_tears);
    }

    private static void Clear(List<Node> effects)
    {
        foreach (var effect in effects)
            effect.Destroy();
        effects.Clear();
    }

    /// <summary>
    /// Checks the mood at each tear event, so the crying animation may go on while no tears are
    /// shown. The sob's audio source sits on the tear and is destroyed together with it.
    /// </summary>
    private void Cry(KeyPointType cheek, float outwards)
    {
        if (!IsCrying)
            return;
        var tear = PetEffects.Tear(content);
        _tears.Add(tear);
        OnSkin(tear, cheek, new Vector3(outwards, 0.45f, 0.2f));
        if (_random.NextSingle() < SobChance)
            tear.Add(new AudioSource { Sound = "sounds/pet/sob" }).Play();
    }

    /// <summary>
    /// The strings must match the event names in the pet's animations; an unknown name is ignored.
    /// The two cheeks use mirrored x offsets.
    /// </summary>
    private void OnReached(string eventName)
    {
        switch (eventName)
        {
            case "Snore":
                var letters = PetEffects.SleepLetters(content);
                _sleepLetters.Add(letters);
                OnSkin(letters, KeyPointType.ForeheadLeft, new Vector3(-1.2f, 0.6f, 0.8f));
                break;
            case "LeftTear":
                Cry(KeyPointType.CheekLeft, 0.25f);
                break;
            case "RightTear":
                Cry(KeyPointType.CheekRight, -0.25f);
                break;
            case "Drool":
                OnSkin(PetEffects.Tear(content), KeyPointType.Mouth, new Vector3(-0.5f, -0.35f, 0.3f));
                break;
            case "Hunger" or "Appetite":
                Think("foods/burger", 0.22f, low: 0.24f);
                break;
            case "Sleepiness":
                Think("effects/sleep-letter", 0.46f);
                break;
            case "Refuse":
                Waits.Forget(PopUp(PetEffects.Sign(content, "cross", 1.4f), OverHead, 1.1f, PromptPriority.Refusal));
                break;
            case "Listen":
                Waits.Forget(PopUp(PetEffects.Sign(content, "sound", 1.5f), BesideFeeler, 1.2f, PromptPriority.Refusal));
                break;
        }
    }

    private void OnSkin(Node effect, KeyPointType place, Vector3 offset)
    {
        // Without the key point the effect is neither attached nor timed.
        if (_view.GetKeyPoint(place) is not { } keyPoint)
            return;
        effect.Position = offset;
        keyPoint.Attach(effect);
        Waits.Forget(End(effect));
    }

    /// <summary>
    /// Clear may have destroyed the effect before this timer ends, so Destroy can reach the same
    /// node twice. Removing an effect that is in neither list does nothing.
    /// </summary>
    private async Task End(Node effect)
    {
        await Waits.Delay(Life);
        _tears.Remove(effect);
        _sleepLetters.Remove(effect);
        effect.Destroy();
    }

    private void Think(string model, float size, float low = 0)
    {
        // Thoughts are dropped when something more important has the player's attention, whereas
        // the refusing and listening symbols start without this check.
        if (_attention.IsFreeFor(PromptPriority.Thought))
            Waits.Forget(PopUp(PetEffects.Thought(content, model, size, low), BesideHead, 2.6f, PromptPriority.Thought));
    }

    /// <summary>Shows a thought bubble or symbol for the given seconds, or until something with a higher priority needs the player's attention.</summary>
    private async Task PopUp(Node sign, Vector3 place, float seconds, PromptPriority priority)
    {
        // The model's own scale is the target of the growth, so it has to be read before the scale
        // is set to zero.
        var size = sign.Scale;
        sign.Layer = Node.Layer;
        (sign.Position, sign.Scale) = (place, Vector3.Zero);
        Node.Add(sign);
        // The time includes the 0.3 seconds of growing but not the 0.2 of shrinking: a thought of
        // 2.6 seconds is gone after about 2.8. Lost attention is noticed only after the growth has
        // finished.
        var end = Clock.Time + seconds;
        await _tweens.ScaleTo(sign, size, 0.3f).Ease(Ease.OutBack);
        await Waits.Until(() => Clock.Time >= end || !_attention.IsFreeFor(priority));
        await _tweens.ScaleTo(sign, Vector3.Zero, 0.2f).Ease(Ease.InBack);
        sign.Destroy();
    }
}
