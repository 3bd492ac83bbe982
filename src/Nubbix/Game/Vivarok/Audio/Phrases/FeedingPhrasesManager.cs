using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>The sounds of a pet that has just tasted something.</summary>
public sealed class FeedingPhrasesManager(VivarokInstance instance, AudioSource audioSource, Waits waits) : IInitializable
{
    private Lifetime _sound = new();

    public void Initialize() => instance.StateMachine?.OnStateChange.AddListener(OnStateChanged, waits.Owner);

    private void OnStateChanged(VivarekStateChangeData change)
    {
        _sound.End();
        _sound = new Lifetime(waits.Owner);
        if (change is { LastState: EatingState, CurrentState: FoodReactionState { ReactionConfig.AudioClipSetup: { } setup } })
            waits.For(_sound).Forget(Play(setup, waits.For(_sound)));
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
