namespace Nubbix.Game.Speech;

/// <summary>Makes the player's words the pet's own.</summary>
public static class PetVoice
{
    /// <summary>Whether the player whispered into a poor microphone or shouted, the pet speaks as loudly as usual.</summary>
    private const float Loudness = 0.8f, LargestGain = 20;

    /// <summary>Whole films have silences, whose noise nobody should hear.</summary>
    private const float LargestGainOfFilms = 4;

    /// <summary>Beside the game's own thread. Nothing if nobody speaks in it.</summary>
    public static Task<AudioClip?> Raise(AudioClip phrase, double pitch) => Task.Run(() =>
    {
        var sound = Read(phrase);
        return HumanVoice.IsIn(sound) ? Raise(sound, pitch, LargestGain) : null;
    });

    /// <summary>A whole track with whatever is in it. It takes its time: not for the game's own thread.</summary>
    public static AudioClip Retell(AudioClip track, double pitch) => Raise(Read(track), pitch, LargestGainOfFilms);

    private static AudioClip Raise(float[] sound, double pitch, float largestGain)
    {
        var voice = PitchShift.Raise(sound, pitch);
        var gain = Math.Min(Loudness / voice.Max(MathF.Abs), largestGain);
        return new AudioClip(Array.ConvertAll(voice, sample => (short)(sample * gain * short.MaxValue)));
    }

    private static float[] Read(AudioClip clip)
    {
        var sound = new float[clip.Samples.Length];
        for (var i = 0; i < sound.Length; i++)
            sound[i] = clip.Samples.Span[i] / 32768f;
        return sound;
    }
}
