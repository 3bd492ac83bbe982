namespace Engine;

/// <summary>
/// One playback of a clip. The game thread tracks its position on the game's clock. The audio thread has its own playhead, and ramps volume and pitch changes to
/// avoid clicks.
/// </summary>
internal sealed class Voice(AudioClip clip, double from)
{
    private const float ToFloat = 1 / 32768f;

    /// <summary>How many samples of the clip the playhead advances per output sample, at normal pitch.</summary>
    private readonly double _step = clip.OwnRate / (double)AudioClip.Rate;

    // written by the game thread, read by the audio thread
    private volatile float _volume = 1;
    private volatile float _pitch = 1;
    private volatile bool _loop;
    private volatile bool _isStopped;

    // written only by the audio thread
    private double _playhead = from * clip.OwnRate;
    private float _gain = from > 0 ? 0 : -1;
    private double _speed = -1;
    private volatile bool _isSilent = clip.Frames == 0;

    public float Volume { get => _volume; set => _volume = value; }
    public float Pitch { get => _pitch; set => _pitch = value; }
    public bool Loop { get => _loop; set => _loop = value; }
    public int Priority { get; init; }
    public AudioBus Bus { get; set; } = null!;

    // Game thread

    public double Position { get; private set; } = from;
    public bool HasEnded { get; private set; } = clip.Frames == 0;

    /// <summary>Seconds since playback ended on the game's clock. The audio thread may still be playing the tail.</summary>
    public double SinceEnd { get; private set; }

    /// <summary>True once the audio thread has finished with this voice.</summary>
    public bool IsSilent => _isSilent;

    public void Advance(float seconds)
    {
        if (HasEnded)
        {
            SinceEnd += seconds;
            return;
        }
        Position += seconds * (double)_pitch;
        if (Position < clip.Length)
            return;
        if (_loop)
            Position %= clip.Length;
        else
            (Position, HasEnded) = (clip.Length, true);
    }

    public void Stop() => HasEnded = _isStopped = true;

    public void Read(Span<float> samples)
    {
        var sound = clip.Samples.Span;
        var last = (int)(Position * clip.OwnRate);
        for (var i = 0; i < samples.Length; i++)
            samples[i] = Sample(sound, last - (int)((samples.Length - i) * _step), 0) * _volume;
    }

    // Audio thread

    /// <summary>Moves the playhead to the position on the game's clock without playing anything. The next samples fade in.</summary>
    public void Skip() => (_playhead, _gain) = (Position * clip.OwnRate, 0);

    /// <summary>Adds the next samples to an interleaved stereo buffer.</summary>
    public void Mix(Span<float> output)
    {
        var frames = output.Length / 2;
        var (gain, speed) = (_isStopped ? 0 : _volume * Bus.Gain, (double)_pitch);
        if (_gain < 0)
            _gain = gain;
        if (_speed < 0)
            _speed = speed;
        var (gainStep, speedStep) = ((gain - _gain) / frames, (speed - _speed) / frames);
        var sound = clip.Samples.Span;
        var right = clip.Channels - 1;

        for (var i = 0; i < frames; i++)
        {
            if (_playhead >= clip.Frames)
            {
                if (!_loop)
                {
                    _isSilent = true;
                    return;
                }
                _playhead %= clip.Frames;
            }
            var index = (int)_playhead;
            var between = (float)(_playhead - index);
            output[i * 2] += Interpolate(sound, index, 0, between) * _gain;
            output[i * 2 + 1] += Interpolate(sound, index, right, between) * _gain;
            _gain += gainStep;
            _speed += speedStep;
            _playhead += _speed * _step;
        }
        (_gain, _speed) = (gain, speed);
        _isSilent = _isStopped;
    }

    /// <summary>Interpolates between samples with a cubic (Catmull-Rom) spline. Linear interpolation would dull and distort a slowed sound.</summary>
    private float Interpolate(ReadOnlySpan<short> sound, int index, int channel, float t)
    {
        var b = Sample(sound, index, channel);
        if (t == 0)
            return b;
        var (a, c, d) = (Sample(sound, index - 1, channel), Sample(sound, index + 1, channel), Sample(sound, index + 2, channel));
        var slope = (c - a) / 2;
        var bend = a - 2.5f * b + 2 * c - d / 2;
        var twist = (d - a) / 2 + 1.5f * (b - c);
        return ((twist * t + bend) * t + slope) * t + b;
    }

    private float Sample(ReadOnlySpan<short> sound, int frame, int channel)
    {
        if ((uint)frame >= (uint)clip.Frames)
        {
            if (!_loop)
                return 0;
            frame = (frame % clip.Frames + clip.Frames) % clip.Frames;
        }
        return sound[frame * clip.Channels + channel] * ToFloat;
    }
}
