using System.Numerics;

namespace Nubbix.UI;

/// <summary>
/// Pets, friends and things of the world as a part of any screen. They stand as in every scene: y points up, +x is left on the picture,
/// and they are seen from +z without perspective. `new Node("Pet", new StagePet(clip))` is the player's own pet.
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

    /// <summary>What the middle of the picture shows, and how many units it is high.</summary>
    public Vector2 Middle { get; init; }
    public float Span { get; init; } = size.Y * Canvas.UnitsToWorld;

    /// <summary>Seen from close by instead, with perspective; the field of view is in degrees.</summary>
    public (Vector3 Place, Vector3 Angles, float FieldOfView)? CloseUp { get; init; }

    /// <summary>Cuts the picture to round corners.</summary>
    public float Radius { get; init; }

    /// <summary>Pixels for each unit of the screen. 1 is enough for what is small.</summary>
    public float Sharpness { get; init; } = 1.5f;

    /// <summary>Draws only every so many frames, where something else needs the computer.</summary>
    public int Pace { get; init; } = 1;

    /// <summary>Around what stands on the stage the light's shadows are sharp.</summary>
    public float Reach { get; init; } = 9;

    public RectNode Template()
    {
        var picture = new RenderTexture((int)(size.X * Sharpness), (int)(size.Y * Sharpness));
        _camera = new Camera { Target = picture, IsOrthographic = CloseUp is null, Size = Span / 2, FieldOfView = CloseUp?.FieldOfView ?? 0 };
        var image = new RawImage { Texture = picture, IsTouchable = false };
        if (Radius > 0)
            RoundCorners(image, size, Radius);
        return new RectNode("Tableau", this, image) { SizeDelta = size };
    }

    /// <summary>Cuts any picture to round corners, as it is shown now.</summary>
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

    protected override void OnUpdate() => _camera.Enabled = Clock.Frame % Pace == 0;
    protected override void OnEnable() => _stage.IsActive = true;
    protected override void OnDisable() => _stage.IsActive = false;
    protected override void OnDestroy() => _stage.Destroy();
}
