using Nubbix.Game.Speech;

namespace Nubbix.Game.Filming;

/// <summary>What the player says in a film. After each pause it goes on at the film's own time, whatever the microphone has done meanwhile.</summary>
public sealed class VoiceTrack(Microphone microphone)
{
    /// <summary>Devices deliver what they hear in pieces, which come now a little earlier and now a little later.</summary>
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
    /// To be called in every frame, for the microphone forgets. One that opens late or falls silent leaves a gap in the track, and what a
    /// hitch of the game has swallowed isn't in the film either: lips and words stay together.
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

    public void End() => microphone.LetGo(this);

    /// <summary>In the pet's voice. Null if nothing was heard at all.</summary>
    public Task<AudioClip?> Finish(double pitch)
    {
        var sound = _sound.ToArray();
        return Task.Run(() => sound.AsSpan().ContainsAnyExcept((short)0) ? PetVoice.Retell(new AudioClip(sound), pitch) : null);
    }
}
