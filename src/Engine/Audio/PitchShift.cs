using NWaves.Operations;
using NWaves.Operations.Tsm;
using NWaves.Signals;

namespace Engine;

/// <summary>Makes a voice higher without making it faster. It takes its time: not for the game's own thread.</summary>
public static class PitchShift
{
    /// <summary>So many times as high; 2 is an octave.</summary>
    public static float[] Raise(ReadOnlySpan<float> sound, double times)
    {
        if (times <= 1)
            return sound.ToArray();
        // stretched first, and then played so much faster
        var slow = Operation.TimeStretch(new DiscreteSignal(AudioClip.Rate, sound.ToArray()), times, TsmAlgorithm.Wsola).Samples;
        var raised = new float[Math.Min(sound.Length, (int)((slow.Length - 1) / times))];
        for (var i = 0; i < raised.Length; i++)
        {
            var place = (int)(i * times);
            raised[i] = (slow[place] + slow[place + 1]) / 2;
        }
        return raised;
    }
}
