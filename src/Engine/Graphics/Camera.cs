using System.Numerics;

namespace Engine;

/// <summary>A camera that looks along its node's +Z. Cameras render in order of Depth, each on top of the earlier ones.</summary>
public sealed class Camera : Component
{
    public static readonly Vector2 Screen = new(720, 1280);

    public bool IsOrthographic { get; set; }
    /// <summary>Half of the visible height, in world units, when orthographic.</summary>
    public float Size { get; set; } = 8.5f;
    /// <summary>Vertical field of view in degrees, when perspective.</summary>
    public float FieldOfView { get; set; } = 33;
    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 200;
    public int Depth { get; set; }

    /// <summary>Culling mask: only nodes whose layer's bit is set are drawn.</summary>
    public int Layers { get; set; } = ~0;

    /// <summary>
    /// Clear colour. If null, a camera that renders to the screen draws over the image of the cameras before it, and one with a Target clears that to transparent.
    /// </summary>
    public Color? Background { get; set; }
    public RenderTexture? Target { get; set; }

    /// <summary>Post-processing effects, applied in order to everything that this camera and those before it have drawn.</summary>
    public List<PostPass> PostPasses { get; } = [];

    public float Aspect => Target is null ? Screen.X / Screen.Y : Target.Width / (float)Target.Height;

    public Matrix4x4 View => Matrix4x4.Invert(Node.World, out var view) ? view : Matrix4x4.Identity;

    /// <summary>Lens shift: moves the image up by this many screen units without changing the perspective.</summary>
    public float Rise { get; set; }

    public Matrix4x4 Projection => Rise == 0 ? Lens : Lens * Matrix4x4.CreateTranslation(0, 2 * Rise / Screen.Y, 0);

    private Matrix4x4 Lens => IsOrthographic
        ? Matrix4x4.CreateOrthographicLeftHanded(2 * Size * Aspect, 2 * Size, Near, Far)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(float.DegreesToRadians(FieldOfView), Aspect, Near, Far);

    /// <summary>Returns the ray through a point of the 720 x 1280 screen, y upwards.</summary>
    public Ray ScreenRay(Vector2 point)
    {
        var normalized = point / Screen * 2 - Vector2.One;
        Matrix4x4.Invert(View * Projection, out var inverse);
        var near = Unproject(normalized, 0, inverse);
        return new Ray(near, Vector3.Normalize(Unproject(normalized, 1, inverse) - near));
    }

    public Vector2 ToScreen(Vector3 world)
    {
        var clip = Vector4.Transform(new Vector4(world, 1), View * Projection);
        return (new Vector2(clip.X, clip.Y) / clip.W + Vector2.One) / 2 * Screen;
    }

    protected override void OnEnable() => Scene.World.All<Camera>().Add(this);
    protected override void OnDisable() => Scene.World.All<Camera>().Remove(this);

    private static Vector3 Unproject(Vector2 point, float depth, Matrix4x4 inverse)
    {
        var world = Vector4.Transform(new Vector4(point, depth, 1), inverse);
        return new Vector3(world.X, world.Y, world.Z) / world.W;
    }
}
