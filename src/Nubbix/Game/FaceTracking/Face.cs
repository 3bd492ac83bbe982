using System.Numerics;

namespace Nubbix.Game.FaceTracking;

/// <summary>
/// Head pose and expression measured from 68 facial landmarks. Angles are in degrees; the unit of length is half the distance between the outer eye corners. Left
/// and right are sides of the image.
/// </summary>
public readonly record struct Face(float Turn, float Nod, float Tilt, float SmileLeft, float SmileRight, float Jaw, float BrowLeft, float BrowRight)
{
    /// <summary>3D positions of the rigid landmarks of an average face: eye corners, and bridge, tip and wings of the nose; z points to the camera.</summary>
    private static readonly (int Point, Vector3 Place)[] Rigid =
    [
        (36, new(-1, 0, 0)), (39, new(-0.38f, 0.03f, 0.12f)), (42, new(0.38f, 0.03f, 0.12f)), (45, new(1, 0, 0)),
        (27, new(0, -0.05f, 0.40f)), (28, new(0, 0.22f, 0.52f)), (29, new(0, 0.50f, 0.66f)), (30, new(0, 0.78f, 0.80f)),
        (31, new(-0.33f, 0.93f, 0.35f)), (33, new(0, 1.00f, 0.52f)), (35, new(0.33f, 0.93f, 0.35f)),
    ];

    private static readonly Vector3 RigidMiddle = Rigid.Aggregate(Vector3.Zero, (sum, rigid) => sum + rigid.Place / Rigid.Length);

    public static Face operator +(Face a, Face b) => new(
        a.Turn + b.Turn, a.Nod + b.Nod, a.Tilt + b.Tilt, a.SmileLeft + b.SmileLeft, a.SmileRight + b.SmileRight, a.Jaw + b.Jaw, a.BrowLeft + b.BrowLeft, a.BrowRight + b.BrowRight);

    public static Face operator *(Face face, float times) => new(
        face.Turn * times, face.Nod * times, face.Tilt * times, face.SmileLeft * times, face.SmileRight * times, face.Jaw * times, face.BrowLeft * times, face.BrowRight * times);

    public static Face operator -(Face a, Face b) => a + b * -1;

    public static Face From(ReadOnlySpan<Vector2> points)
    {
        var (left, right) = ((points[36] + points[39]) / 2, (points[42] + points[45]) / 2);
        var across = Vector2.Normalize(right - left);
        var down = new Vector2(-across.Y, across.X);
        var (x, y) = Axes(points, across, down);

        return new Face(
            Degrees(MathF.Atan2(x.Z, x.X)), Degrees(MathF.Atan2(y.Z, y.Y)), Degrees(MathF.Atan2(across.Y, across.X)),
            Down((points[51] + points[57]) / 2, points[48]), Down((points[51] + points[57]) / 2, points[54]),
            Down(points[66], points[62]),
            Down(left, (points[18] + points[19] + points[20]) / 3), Down(right, (points[23] + points[24] + points[25]) / 3));

        float Down(Vector2 low, Vector2 high) => Vector2.Dot(low - high, down) / y.Length();
        static float Degrees(float radians) => float.RadiansToDegrees(radians);
    }

    /// <summary>Fits the first two rows of the head's scaled rotation matrix to the rigid landmarks, by least squares.</summary>
    private static (Vector3 X, Vector3 Y) Axes(ReadOnlySpan<Vector2> points, Vector2 across, Vector2 down)
    {
        var middle = Vector2.Zero;
        foreach (var (point, _) in Rigid)
            middle += points[point] / Rigid.Length;
        var (m, x, y) = (new Matrix4x4 { M44 = 1 }, Vector3.Zero, Vector3.Zero);
        foreach (var (point, place) in Rigid)
        {
            var (v, p) = (place - RigidMiddle, points[point] - middle);
            x += v * Vector2.Dot(p, across);
            y += v * Vector2.Dot(p, down);
            (m.M11, m.M12, m.M13) = (m.M11 + v.X * v.X, m.M12 + v.X * v.Y, m.M13 + v.X * v.Z);
            (m.M21, m.M22, m.M23) = (m.M21 + v.Y * v.X, m.M22 + v.Y * v.Y, m.M23 + v.Y * v.Z);
            (m.M31, m.M32, m.M33) = (m.M31 + v.Z * v.X, m.M32 + v.Z * v.Y, m.M33 + v.Z * v.Z);
        }
        Matrix4x4.Invert(m, out var inverse);
        return (Vector3.TransformNormal(x, inverse), Vector3.TransformNormal(y, inverse));
    }
}
