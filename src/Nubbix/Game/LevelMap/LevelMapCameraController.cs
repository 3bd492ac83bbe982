using System.Numerics;
using Nubbix.Game.Services.Experience;

namespace Nubbix.Game.LevelMap;

/// <summary>Moves the camera along the level map as the player scrolls.</summary>
public sealed class LevelMapCameraController : Component
{
    private const float StartCameraPosition = -15.5f, FinishCameraPosition = 8.5f, StartCameraPositionX = -0.12f, StartCameraPositionY = 5.75f;
    private const float Distance = FinishCameraPosition - StartCameraPosition;

    /// <summary>Half the height of the orthographic view, in world units. The camera looks down at 45 degrees.</summary>
    private const float HalfHeight = 4.1f;

    private readonly Light _light = new() { Reach = 7.2f };

    [Inject] private readonly ScrollList _scroll = null!;
    [Inject] private readonly Land _land = null!;
    [Inject] private readonly IExperienceService _experience = null!;

    /// <summary>Length of the scrollable range in UI units, chosen so that the terrain moves exactly as far as the pointer drags.</summary>
    public static float ScrollLength { get; } = Distance * MathF.Sqrt(0.5f) * Camera.Screen.Y / (2 * HalfHeight);

    public static Camera Create(Node parent, RenderTexture target)
    {
        var camera = new Camera { IsOrthographic = true, Size = HalfHeight, Near = -20, Far = 60, Background = Color.Hex("A6E07E"), Target = target };
        var controller = new LevelMapCameraController();
        parent.Add(new Node("Camera", camera, controller) { Angles = new Vector3(45, 0, 0) });
        parent.Add(new Node("Light", controller._light) { Rotation = Light.Toward(new Vector3(-0.5f, -1.1f, 0.6f)) });
        return camera;
    }

    protected override void OnStart()
    {
        var level = _experience.Level;
        var start = level < 6 ? StartCameraPosition : level > 19 ? FinishCameraPosition : _land.PlaceOf(level).Z - StartCameraPositionY;
        _scroll.Part = new Vector2(0, (start - StartCameraPosition) / Distance);
    }

    protected override void OnLateUpdate()
    {
        var z = StartCameraPosition + _scroll.Part.Y * Distance;
        Node.Position = new Vector3(StartCameraPositionX, StartCameraPositionY, z);
        _light.Node.Position = new Vector3(0, 0, z + StartCameraPositionY);
    }
}
