using System.Numerics;

namespace Nubbix.UI;

/// <summary>
/// Renders 3D nodes into a texture that a UI screen shows. The axes are those of every scene: y is up, +x is left in the picture,
/// and an orthographic camera looks from +z. `new Node("Pet", new StagePet(clip))` shows the player's pet.
/// </summary>
public sealed class Tableau(Vector2 size, params IReadOnlyList<Node> things) : Component
{
    private const float Distance = 28.7f;

    private static readonly Shader Round = new("round picture", """
        uniform vec4 Shape, Region;

        void paint(inout vec4 color)
        {
            vec2 middle = Shape.xy / 2.0;
            vec2 corner = abs((uv - Region.xy) / Region.zw * Shape.xy - middle) - middle + Shape.z;
            float beyond = length(max(corner, 0.0)) - Shape.z;
            color *= clamp(0.5 - beyond, 0.0, 1.0);
        }
        """);

    private Camera _camera = null!;
    private Node _stage = null!;

    /// <summary>The point shown at the picture's centre, in world units. Span, below, is the visible height in world units.</summary>
    public Vector2 Middle { get; init; }
    public float Span { get; init; } = size.Y * Canvas.UnitsToWorld;

    /// <summary>Optional perspective camera in place of the orthographic one; Middle and Span then don't affect the view. Angles are in degrees.</summary>
    public (Vector3 Place, Vector3 Angles, float FieldOfView)? CloseUp { get; init; }

    /// <summary>Corner radius in UI units.</summary>
    public float Radius { get; init; }

    /// <summary>Render texture pixels per UI unit. 1 is enough for small pictures.</summary>
    public float PixelsPerUnit { get; init; } = 1.5f;

    /// <summary>Renders only every nth frame, to save processing time.</summary>
    public int FrameInterval { get; init; } = 1;

    /// <summary>Range around the stage that the light's shadow map covers, in world units.</summary>
    public float Reach { get; init; } = 9;

    public RectNode Template()
    {
        var picture = new RenderTexture((int)(size.X * PixelsPerUnit), (int)(size.Y * PixelsPerUnit));
        _camera = new Camera { Target = picture, IsOrthographic = CloseUp is null, Size = Span / 2, FieldOfView = CloseUp?.FieldOfView ?? 0 };
        var image = new RawImage { Texture = picture, IsTouchable = false };
        if (Radius > 0)
            RoundCorners(image, size, Radius);
        return new RectNode("Tableau", this, image) { SizeDelta = size };
    }

    /// <summary>Masks a RawImage with rounded corners, using its current texture region.</summary>
    public static void RoundCorners(RawImage image, Vector2 size, float radius)
    {
        image.Material = new Material(Round);
        image.Material.Set("Shape", new Vector4(size, radius, 0));
        image.Material.Set("Region", image.Region);
    }

    protected override void OnWake() => _stage = SideStage.Add(this,
    [
        .. things,
        new Node("Camera", _camera) { Position = CloseUp?.Place ?? new Vector3(Middle, Distance), Angles = CloseUp?.Angles ?? new Vector3(0, 180, 0) },
        new Node("Light", new Light { Reach = Reach }) { Position = new Vector3(Middle, 0), Rotation = Light.FromAboveFront },
    ]);

    protected override void OnUpdate() => _camera.Enabled = Clock.Frame % FrameInterval == 0;
    protected override void OnEnable() => _stage.IsActive = true;
    protected override void OnDisable() => _stage.IsActive = false;
    protected override void OnDestroy() => _stage.Destroy();
}
