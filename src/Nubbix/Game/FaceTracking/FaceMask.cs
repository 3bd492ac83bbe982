using System.Numerics;

namespace Nubbix.Game.FaceTracking;

/// <summary>
/// Converts a <see cref="FaceLook"/> to a face mesh of 478 landmarks (468 for the skin, then five per iris), which is the input of <see
/// cref="FaceSync"/>. Only the landmarks that FaceSync measures are positioned.
/// </summary>
public sealed class FaceMask
{
    public const int LeftIris = 468, RightIris = 473;

    /// <summary>Distance of the eyeball's centre behind the lids, in the unit of the landmarks.</summary>
    public const float EyeDepth = 0.3f;

    private const float NoseLength = 0.1f;

    private readonly Vector3[] _points = new Vector3[478];

    /// <summary>Returns the landmarks for a head pose and expression. The span is valid until the next call.</summary>
    public ReadOnlySpan<Vector3> Draw(FaceLook look)
    {
        Array.Fill(_points, new Vector3(0.5f, 0.5f, 0));
        (_points[234], _points[454]) = (new(0.35f, 0.5f, 0), new(0.65f, 0.5f, 0));
        (_points[93], _points[323]) = (new(0.36f, 0.5f, 0), new(0.64f, 0.5f, 0));

        Part(0.42f, 0.45f, Opening(look.LidRight, 0.15f), (387, 373), (386, 374), (385, 380));
        Part(0.58f, 0.45f, Opening(look.LidLeft, 0.5f), (158, 145), (159, 144), (160, 163));
        _points[153] = _points[145];

        Part(0.47f, 0.4f, Math.Max(0, -look.BrowRight) / 80 + 0.025f, (55, 193));
        Part(0.53f, 0.4f, Math.Max(0, -look.BrowLeft) / 80 + 0.025f, (285, 417));
        Part(0.38f, 0.4f, Math.Max(0, look.BrowRight) / 100 + 0.019f, (70, 124));
        Part(0.62f, 0.4f, Math.Max(0, look.BrowLeft) / 100 + 0.019f, (300, 353));
        Part(0.5f, 0.4f, Math.Max(0, Math.Min(look.BrowLeft, look.BrowRight)) / 9 + 0.05f, (9, 6));
        Part(0.5f, 0.6f, look.JawOpen / 7.14f + 0.005f, (13, 14));
        _points[15] = new(0.5f, 0.62f, 0);
        _points[61] = new(0.55f, 0.62f - Corner(look.SmileLeft) / 60, 0);
        _points[291] = new(0.45f, 0.62f - Corner(look.SmileRight) / 60, 0);
        (_points[LeftIris], _points[RightIris]) = (Iris(145, 153, 158, 159), Iris(374, 380, 385, 386));

        ApplyHeadPose(look);
        return _points;

        void Part(float x, float y, float apart, params ReadOnlySpan<(int Upper, int Lower)> pairs)
        {
            foreach (var (upper, lower) in pairs)
                (_points[upper], _points[lower]) = (new(x, y - apart / 2, 0), new(x, y + apart / 2, 0));
        }

        Vector3 Iris(int a, int b, int c, int d) => (_points[a] + _points[b] + _points[c] + _points[d]) / 4
            + EyeDepth * new Vector3(MathF.Tan(float.DegreesToRadians(look.Gaze.X)), -MathF.Tan(float.DegreesToRadians(look.Gaze.Y)), 0);
    }

    /// <summary>Rotates all landmarks by the head's roll and pitch. Yaw moves only the nose landmark (164), from which FaceSync reads yaw and pitch.</summary>
    private void ApplyHeadPose(FaceLook look)
    {
        var (turn, nod) = (float.DegreesToRadians(look.Turn), float.DegreesToRadians(look.Nod));
        var lean = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(look.Tilt));
        foreach (ref var point in _points.AsSpan())
            point = Vector3.Transform(point, lean);
        var hinge = _points[234];
        var rotation = Quaternion.CreateFromAxisAngle(Vector3.Normalize(_points[454] - hinge), nod);
        foreach (ref var point in _points.AsSpan())
            point = hinge + Vector3.Transform(point - hinge, rotation);
        _points[164] = (_points[93] + _points[323]) / 2 - NoseLength * new Vector3(-MathF.Sin(turn) * MathF.Cos(nod), -MathF.Sin(nod), MathF.Cos(turn) * MathF.Cos(nod));
    }

    private static float Opening(float lid, float rest) => ((rest - lid) / 70 + 0.015f) / 0.34f / 3;

    /// <summary>
    /// Converts a smile value (-1 to 1) to the height of a mouth corner. Even a slight frown maps to below -0.2, the height at which FaceSync starts to detect
    /// frowns.
    /// </summary>
    private static float Corner(float smile) => smile >= 0 ? smile : -Math.Max(0.201f, (0.1f - smile) / 0.7f);
}
