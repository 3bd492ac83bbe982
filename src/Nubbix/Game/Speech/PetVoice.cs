namespace Nubbix.Game.Speech;

/// <summary>Pitch-shifts recorded speech into the pet's voice.</summary>
public static class PetVoice
{
    /// <summary>The peak level (0 to 1) that speech is normalized to, and the gain limit for very quiet input.</summary>
    private const float Loudness = 0.8f, LargestGain = 20;

    /// <summary>The maximum gain for the sound of a video that the player records. It is less than LargestGain, so that the noise in pauses stays inaudible.</summary>
    private const float LargestGainOfFilms = 4;

    /// <summary>Converts a phrase on a worker thread. Returns null if it contains no speech.</summary>
    public static Task<AudioClip?> Raise(AudioClip phrase, double pitch) => Task.Run(() =>
    {
        var sound = Read(phrase);
        return HumanVoice.IsIn(sound) ? Raise(sound, pitch, LargestGain) : null;
    });

    /// <summary>Converts a whole track without checking for speech. Slow: don't call it on the main thread.</summary>
    public static AudioClip ConvertTrack(AudioClip track, double pitch) => Raise(Read(track), pitch, LargestGainOfFilms);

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
