using System.Numerics;

namespace Engine.Desktop;

internal static class GlDepth
{
    /// <summary>System.Numerics projects depth to 0..1, OpenGL expects -1..1.</summary>
    public static Matrix4x4 Of(Matrix4x4 projection) =>
        projection * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);
}
