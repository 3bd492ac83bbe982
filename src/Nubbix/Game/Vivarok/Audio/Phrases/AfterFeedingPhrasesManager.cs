using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>May play a phrase about the food when the pet's reaction to it has ended.</summary>
public sealed class AfterFeedingPhrasesManager(float procChance, VivarokInstance instance, IReadOnlyList<AudioSource> sources, Random random, Lifetime life)
    : PhrasesManagerWithPullByRandomProc(procChance, instance, sources, random)
{
    private AudioReactionSetup? _audioSetup;

    public override void Initialize() => Instance.StateMachine?.OnStateChange.AddListener(OnStateChanged, life);

    protected override AudioSource? TrySelectPhrase()
    {
        var source = base.TrySelectPhrase();
        if (source is not null)
            _audioSetup?.ApplyTo(source);
        return source;
    }

    private void OnStateChanged(VivarekStateChangeData change)
    {
        if (change is not { LastState: FoodReactionState { ReactionConfig.AfterFeedAudioClipSetups: { Count: > 0 } setups }, CurrentState: IdleState })
            return;
        // avoid playing the same phrase twice in a row
        var others = setups.Where(setup => setup != _audioSetup).ToArray();
        _audioSetup = others.Length == 0 ? setups[0] : others[Random.Next(others.Length)];
        PlayPhrase();
    }
}
