namespace Nubbix.Game.FaceTracking;

/// <summary>
/// To which side the eyes look. Both do it together, which helps where one lies in the dark. How high they look can't be told, for the lids go along.
/// </summary>
internal sealed class Gaze
{
    /// <summary>Degrees from one place in an eye to the next.</summary>
    private const float Step = 6.5f;

    private const float Strictness = 12, Loyalty = 0.04f;

    private float _iris;

    /// <summary>In degrees towards the picture's right, seen from the head.</summary>
    public float Find(Eye left, Eye right)
    {
        Span<float> fits = stackalloc float[Eye.Places];
        left.FindIris(fits);
        right.FindIris(fits);
        // the iris lies between the places that fit best, and of two that fit as well it is where it was
        var (sum, middle) = (0f, 0f);
        for (var i = 0; i < fits.Length; i++)
        {
            var place = i - (Eye.Places - 1) / 2f;
            var weight = MathF.Exp(Strictness * (fits[i] - Loyalty * MathF.Abs(place - _iris)));
            (sum, middle) = (sum + weight, middle + weight * place);
        }
        _iris = middle / sum;
        return _iris * Step;
    }
}
