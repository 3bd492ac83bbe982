namespace Nubbix.Game.FaceTracking;

/// <summary>Estimates the horizontal gaze from both eyes together, which helps when one is in shadow. Vertical gaze can't be measured, because the lids move with it.</summary>
internal sealed class Gaze
{
    /// <summary>Change in gaze angle, in degrees, between two neighbouring iris positions that Eye tests.</summary>
    private const float Step = 6.5f;

    private const float Sharpness = 12, DistancePenalty = 0.04f;

    private float _iris;

    /// <summary>Returns the gaze in degrees relative to the head, positive towards the image's right.</summary>
    public float Find(Eye left, Eye right)
    {
        Span<float> fits = stackalloc float[Eye.Places];
        left.FindIris(fits);
        right.FindIris(fits);
        // a softmax-weighted mean of the tested iris positions, biased towards the previous frame's result
        var (sum, middle) = (0f, 0f);
        for (var i = 0; i < fits.Length; i++)
        {
            var place = i - (Eye.Places - 1) / 2f;
            var weight = MathF.Exp(Sharpness * (fits[i] - DistancePenalty * MathF.Abs(place - _iris)));
            (sum, middle) = (sum + weight, middle + weight * place);
        }
        _iris = middle / sum;
        return _iris * Step;
    }
}
