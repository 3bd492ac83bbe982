namespace Nubbix.Game.Speech;

/// <summary>Makes the player's words the pet's own.</summary>
public static class PetVoice
{
    /// <summary>Whether the player whispered into a poor microphone or shouted, the pet speaks as loudly as usual.</summary>
    private const float Loudness = 0.8f, LargestGain = 20;

    /// <summary>Beside the game's own thread. Nothing if nobody speaks in it.</summary>
    public static Task<AudioClip?> Raise(AudioClip phrase, double pitch) => Task.Run(() =>
    {
        var sound = new float[phrase.Samples.Length];
        for (var i = 0; i < sound.Length; i++)
            sound[i] = phrase.Samples.Span[i] / 32768f;
        if (!HumanVoice.IsIn(sound))
            return null;
        var voice = PitchShift.Raise(sound, pitch);
        var gain = Math.Min(Loudness / voice.Max(MathF.Abs), LargestGain);
        return new AudioClip(Array.ConvertAll(voice, sample => (short)(sample * gain * short.MaxValue)));
    });
}
