using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>May play a phrase when the player has let go of the pet with every pointer (mouse or finger).</summary>
public sealed class SquishingPhrasesManager(float procChance, VivarokInstance instance, IReadOnlyList<AudioSource> sources, Random random, Lifetime life)
    : PhrasesManagerWithPullByRandomProc(procChance, instance, sources, random)
{
    public override void Initialize() => Instance.StateMachine?.OnStateChange.AddListener(OnStateChanged, life);

    private void OnStateChanged(VivarekStateChangeData change)
    {
        if (change is { LastState: BodyInteractionState, CurrentState: IdleState })
            PlayPhrase();
    }
}
