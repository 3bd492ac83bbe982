using System.Numerics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Speech;

/// <summary>
/// Voice activity detector. Each frame it compares energy, spectral flatness and the strongest tone with the background noise; two of the three must indicate
/// speech. The noise floor is measured in the quietest half second of the last ten seconds, so it follows the background noise even while the player speaks.
/// </summary>
public sealed class AudioAnalyzer : ITickable
{
    /// <summary>The frames in a window of half a second, and the number of windows among which the quietest sets the noise floor.</summary>
    private const int NoiseSamples = 30, NoiseWindows = 20;

    /// <summary>A signal this many dB above the noise floor always passes the energy test, however quiet the microphone is.</summary>
    private const float EnergyMarginDb = 20;

    /// <summary>The strongest tone indicates speech if it is at least this many dB above the noise floor, and at most this many dB below the total energy.</summary>
    private const float ToneMarginDb = 12;

    /// <summary>The measured energy is clamped to at least this many dB, because microphones with a noise gate report far lower values in silence.</summary>
    private const float MinEnergyDb = -80;

    private readonly Microphone _microphone;
    private readonly AudioMixer _mixer;
    private readonly InvokableEvent _onSpeechDetected = new();
    private readonly float _coefEnergy, _flatnessThreshold;
    private readonly int _sampleLength;
    private readonly float[] _waveData;
    private readonly Queue<(float Energy, float Flatness)> _windows = new();
    private readonly Spectrum _spectrum;
    private bool _isAnalyze;
    private long _heard;

    // _flatness is the noise floor's spectral flatness. The other two are collected over each window
    private float _flatness, _energySum, _leastFlatness;
    private int _noiseSampleCounter;

    public AudioAnalyzer(Microphone microphone, AudioMixer mixer, IRemoteConfigService remoteConfig)
    {
        (_microphone, _mixer) = (microphone, mixer);
        _coefEnergy = (float)remoteConfig.GetValue("audioAnalyzerCoefEnergy").DoubleValue;
        _flatnessThreshold = (float)remoteConfig.GetValue("spectralFlatnessMeasure").DoubleValue;
        _sampleLength = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Clamp(remoteConfig.GetValue("sampleLength").LongValue, 128, 8192));
        (_waveData, _spectrum) = (new float[2 * _sampleLength], new Spectrum(_sampleLength, isFaded: false));
        ResetNoiseFloor();
    }

    /// <summary>The noise floor in dB.</summary>
    public float NoiseLevel { get; private set; }

    public float EnergyLevel => Math.Min(NoiseLevel * _coefEnergy, NoiseLevel + EnergyMarginDb);
    public Event OnSpeechDetected => _onSpeechDetected;

    public void SetProgressStatus(bool isWork) => _isAnalyze = isWork;

    /// <summary>Discards the noise floor and measures it again. Call when the background noise has changed permanently.</summary>
    public void ResetNoiseFloor()
    {
        NoiseLevel = 0;
        _windows.Clear();
        ResetWindow();
    }

    /// <summary>Tests the latest microphone input for speech, except while the game plays sound, which the microphone may pick up.</summary>
    public void Tick()
    {
        if (!_isAnalyze || _microphone.Position == _heard || _mixer.IsSounding)
            return;
        _heard = _microphone.Position;
        _microphone.Read(_waveData);
        var energy = Math.Max(MinEnergyDb, Energy(_waveData.AsSpan(_sampleLength)));
        var (flatness, tone) = Measure(_spectrum.Read(_waveData));
        var hasNoiseFloor = NoiseLevel < 0;
        Learn(energy, flatness);
        if (hasNoiseFloor && (energy >= EnergyLevel ? 1 : 0) + (flatness - _flatness >= _flatnessThreshold ? 1 : 0) + (tone >= Math.Max(NoiseLevel + ToneMarginDb, energy - ToneMarginDb) ? 1 : 0) >= 2)
            _onSpeechDetected.Invoke();
    }

    private void Learn(float energy, float flatness)
    {
        _energySum += energy;
        _leastFlatness = Math.Min(_leastFlatness, flatness);
        if (++_noiseSampleCounter < NoiseSamples)
            return;
        _windows.Enqueue((_energySum / NoiseSamples, _leastFlatness));
        if (_windows.Count > NoiseWindows)
            _windows.Dequeue();
        (NoiseLevel, _flatness) = _windows.MinBy(window => window.Energy);
        ResetWindow();
    }

    private void ResetWindow() => (_energySum, _leastFlatness, _noiseSampleCounter) = (0, 20, 0);

    /// <summary>Returns the spectral flatness (0 for white noise, higher for tonal sound) and the peak level, both in dB.</summary>
    private static (float Flatness, float Tone) Measure(ReadOnlySpan<float> bins)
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
