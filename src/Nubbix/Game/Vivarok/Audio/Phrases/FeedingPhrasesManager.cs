using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.Audio;

namespace Nubbix.Game.Vivarok.Audio.Phrases;

/// <summary>Plays the pet's bite, swallow and food reaction sounds.</summary>
public sealed class FeedingPhrasesManager(VivarokInstance instance, AudioSource audioSource, IAudioService audio, Random random, Waits waits) : IInitializable
{
    private const int Bites = 3;

    private readonly AudioSource?[] _bites = [.. Enumerable.Range(1, Bites).Select(number => audio.GetSource($"bite-{number}", waits.Owner))];
    private readonly AudioSource? _gulp = audio.GetSource("gulp", waits.Owner);
    private Waits? _sound;

    public void Initialize() => instance.StateMachine?.OnStateChange.AddListener(OnStateChanged, waits.Owner);

    private void OnStateChanged(VivarekStateChangeData change)
    {
        _sound?.Owner.End();
        _sound = waits.ForPart();
        if (change.CurrentState is EatingState)
            _bites[random.Next(Bites)]?.Play();
        else if (change is { LastState: EatingState, CurrentState: FoodReactionState })
            _gulp?.Play();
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
