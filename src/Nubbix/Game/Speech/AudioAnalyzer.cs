using System.Numerics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Speech;

/// <summary>
/// Tells in every frame whether somebody speaks: by what is louder, less of a mere noise, or a clearer tone than the room, in two of three.
/// It knows the room by its quietest half second, so that a word at the wrong moment is soon forgotten.
/// </summary>
public sealed class AudioAnalyzer : ITickable
{
    private const int NoiseSamples = 30;

    /// <summary>In decibels: so far above the room whoever speaks is surely louder, however quiet the microphone is.</summary>
    private const float Louder = 20;

    /// <summary>In decibels: so far above the room a tone is clear, and so little below all that is heard with it.</summary>
    private const float Clear = 12;

    /// <summary>In decibels. Microphones that silence the room themselves go far below.</summary>
    private const float Silence = -80;

    private readonly Microphone _microphone;
    private readonly AudioMixer _mixer;
    private readonly InvokableEvent _onSpeechDetected = new();
    private readonly float _coefEnergy, _flatnessThreshold;
    private readonly float[] _waveData;
    private readonly Spectrum _spectrum;
    private bool _isAnalyze;
    private long _heard;

    // the room, and the half second that may turn out to be a better likeness of it
    private float _flatness, _energySum, _leastFlatness;
    private int _noiseSampleCounter;

    public AudioAnalyzer(Microphone microphone, AudioMixer mixer, IRemoteConfigService remoteConfig)
    {
        (_microphone, _mixer) = (microphone, mixer);
        _coefEnergy = (float)remoteConfig.GetValue("audioAnalyzerCoefEnergy").DoubleValue;
        _flatnessThreshold = (float)remoteConfig.GetValue("spectralFlatnessMeasure").DoubleValue;
        SampleLength = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Clamp(remoteConfig.GetValue("sampleLength").LongValue, 128, 8192));
        (_waveData, _spectrum) = (new float[2 * SampleLength], new Spectrum(SampleLength, isFaded: false));
        Relearn();
    }

    public int SampleLength { get; }

    /// <summary>The room's, in decibels.</summary>
    public float NoiseLevel { get; private set; }

    public float EnergyLevel => Math.Min(NoiseLevel * _coefEnergy, NoiseLevel + Louder);
    public Event OnSpeechDetected => _onSpeechDetected;

    public void SetProgressStatus(bool isWork) => _isAnalyze = isWork;

    /// <summary>The room has changed for good: what it sounds like now is no speech.</summary>
    public void Relearn()
    {
        NoiseLevel = 0;
        Begin();
    }

    /// <summary>What the game itself lets sound may come back through the microphone, and is neither speech nor the room.</summary>
    public void Tick()
    {
        if (!_isAnalyze || _microphone.Position == _heard || _mixer.IsSounding)
            return;
        _heard = _microphone.Position;
        _microphone.Read(_waveData);
        var energy = Math.Max(Silence, Energy(_waveData.AsSpan(SampleLength)));
        var (flatness, tone) = Look(_spectrum.Read(_waveData));
        var isRoomKnown = NoiseLevel < 0;
        Learn(energy, flatness);
        if (isRoomKnown && (energy >= EnergyLevel ? 1 : 0) + (flatness - _flatness >= _flatnessThreshold ? 1 : 0) + (tone >= Math.Max(NoiseLevel + Clear, energy - Clear) ? 1 : 0) >= 2)
            _onSpeechDetected.Invoke();
    }

    private void Learn(float energy, float flatness)
    {
        _energySum += energy;
        _leastFlatness = Math.Min(_leastFlatness, flatness);
        if (++_noiseSampleCounter < NoiseSamples)
            return;
        if (_energySum / NoiseSamples < NoiseLevel)
            (NoiseLevel, _flatness) = (_energySum / NoiseSamples, _leastFlatness);
        Begin();
    }

    private void Begin() => (_energySum, _leastFlatness, _noiseSampleCounter) = (0, 20, 0);

    /// <summary>How far the spectrum is from a mere noise's, and its strongest tone, in decibels.</summary>
    private static (float Flatness, float Tone) Look(ReadOnlySpan<float> bins)
    {
        var (logs, sum, top) = (0f, 0f, 0f);
        foreach (var bin in bins)
        {
            logs += MathF.Log(bin + 1e-12f);
            sum += bin + 1e-12f;
            top = Math.Max(top, bin);
        }
        return (MathF.Abs(10 * MathF.Log10(MathF.Exp(logs / bins.Length) / (sum / bins.Length))), 20 * MathF.Log10(top));
    }

    private static float Energy(ReadOnlySpan<float> samples)
    {
        var sum = 0f;
        foreach (var sample in samples)
            sum += sample * sample;
        return 10 * MathF.Log10(sum / samples.Length);
    }
}
