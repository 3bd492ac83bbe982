using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>Plays a phrase after the last pointer has released the pet.</summary>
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
