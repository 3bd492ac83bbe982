using System.Numerics;

namespace Engine;

/// <summary>A world's directional light. It shines along its node's +Z, and casts shadows within Reach world units of the node.</summary>
public sealed class Light : Component
{
    public Color Color { get; set; } = new(1, 0.975f, 0.93f);
    public float Strength { get; set; } = 1.15f;

    /// <summary>Ambient light colour from above; Ground is the one from below.</summary>
    public Color Sky { get; set; } = new(0.805f, 0.861f, 0.977f);
    public Color Ground { get; set; } = new(0.929f, 0.793f, 0.762f);
    public float Ambient { get; set; } = 0.55f;

    public float Reach { get; set; } = 12;

    /// <summary>The default light rotation: from above, in front and slightly to the right of the screen.</summary>
    public static Quaternion FromAboveFront { get; } = Toward(new Vector3(0.45f, -0.9f, -0.75f));

    protected override void OnEnable() => Scene.World.All<Light>().Add(this);
    protected override void OnDisable() => Scene.World.All<Light>().Remove(this);

    /// <summary>Returns the node rotation that points the light in the given direction.</summary>
    public static Quaternion Toward(Vector3 direction) => Quaternion.CreateFromYawPitchRoll(
        MathF.Atan2(direction.X, direction.Z), MathF.Atan2(-direction.Y, new Vector2(direction.X, direction.Z).Length()), 0);
}
