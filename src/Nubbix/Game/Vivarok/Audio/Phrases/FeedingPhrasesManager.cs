using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>The sounds of a pet that has just tasted something.</summary>
public sealed class FeedingPhrasesManager(VivarokInstance instance, AudioSource audioSource, Waits waits) : IInitializable
{
    private Waits? _sound;

    public void Initialize() => instance.StateMachine?.OnStateChange.AddListener(OnStateChanged, waits.Owner);

    private void OnStateChanged(VivarekStateChangeData change)
    {
        _sound?.Owner.End();
        _sound = waits.ForPart();
        if (change is { LastState: EatingState, CurrentState: FoodReactionState { ReactionConfig.AudioClipSetup: { } setup } })
            _sound.Forget(Play(setup, _sound));
        else
            audioSource.Stop();
    }

    private async Task Play(AudioReactionSetup setup, Waits sound)
    {
        await sound.Delay(setup.AudioClipDelay);
        setup.ApplyTo(audioSource);
        audioSource.Play();
    }
}
