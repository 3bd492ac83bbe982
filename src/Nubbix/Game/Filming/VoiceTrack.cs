using Nubbix.Game.Speech;

namespace Nubbix.Game.Filming;

/// <summary>The microphone audio of a video that is being recorded. When recording resumes after a pause, it is trimmed or padded to the video's length.</summary>
public sealed class VoiceTrack(Microphone microphone)
{
    /// <summary>How far the audio may drift from the video before it is corrected, in samples. Devices deliver audio in buffers at slightly irregular times.</summary>
    private const int Slack = Microphone.Rate / 15;

    private readonly List<short> _sound = [];
    private long _heard;

    public void Begin(TimeSpan time)
    {
        var samples = (int)(time.TotalSeconds * Microphone.Rate);
        if (_sound.Count > samples)
            _sound.RemoveRange(samples, _sound.Count - samples);
        else
            _sound.AddRange(new short[samples - _sound.Count]);
        microphone.Use(this);
        _heard = microphone.Position;
    }

    /// <summary>
    /// Appends the new samples. Call every frame, as the microphone's buffer is overwritten. To keep audio and video in sync, it pads with silence when samples are
    /// missing and drops the surplus after a frame hitch.
    /// </summary>
    public void Follow(TimeSpan time)
    {
        var heard = microphone.Cut(_heard, microphone.Position).Samples.Span;
        _heard = microphone.Position;
        var missing = (int)(time.TotalSeconds * Microphone.Rate) - _sound.Count - heard.Length;
        if (heard.IsEmpty || Math.Abs(missing) < Slack)
            missing = 0;
        _sound.AddRange(new short[Math.Max(0, missing)]);
        _sound.AddRange(heard[Math.Clamp(-missing, 0, heard.Length)..]);
    }

    public void End() => microphone.Release(this);

    /// <summary>Returns the track pitch-shifted to the pet's voice, or null if it is completely silent.</summary>
    public Task<AudioClip?> Finish(double pitch)
    {
        var sound = _sound.ToArray();
        return Task.Run(() => sound.AsSpan().ContainsAnyExcept((short)0) ? PetVoice.ConvertTrack(new AudioClip(sound), pitch) : null);
    }
}
