using NWaves.Operations;
using NWaves.Operations.Tsm;
using NWaves.Signals;

namespace Engine;

/// <summary>Raises the pitch of a recording without changing its duration. It is slow, so call it off the game thread.</summary>
public static class PitchShift
{
    /// <summary>Multiplies the pitch by the given factor; 2 is one octave up. A factor of 1 or less changes nothing.</summary>
    public static float[] Raise(ReadOnlySpan<float> sound, double times)
    {
        if (times <= 1)
            return sound.ToArray();
        // time-stretch by the factor, then resample back to the original duration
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
