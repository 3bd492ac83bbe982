using System.Numerics;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Parallax clouds that sink as the character climbs. A cloud that leaves the bottom of the view returns at the top.</summary>
public sealed class Clouds(StairsMover mover, Camera camera) : Component
{
    private const float Speed = 8, Margin = 1.5f;

    /// <summary>The last four are nearer than the higher stairs, so they stay far enough out to leave the lanes visible.</summary>
    private static readonly (Vector3 Place, float Size)[] Places =
    [
        (new(-7.2f, 3.2f, 20), 1.5f), (new(5.4f, 3.1f, 20), 1.6f), (new(-4.9f, 7.6f, 17), 0.9f), (new(4.4f, -2, 15), 1.1f),
        (new(-5.7f, -0.6f, 7), 1.1f), (new(3.1f, 2.7f, 9), 0.9f), (new(-5.5f, -3.6f, 1.5f), 1), (new(3.5f, -1.4f, 1), 1),
    ];

    [Inject] private readonly Content _content = null!;

    private readonly List<Node> _clouds = [];
    private float _beat;

    protected override void OnWake()
    {
        foreach (var (place, size) in Places)
        {
            var cloud = Node.Add(_content.Load<Model>("models/sky/cloud").Build("Cloud", castsShadow: false));
            (cloud.Position, cloud.Scale, cloud.Angles) = (place, new Vector3(size), new Vector3(0, 180, 0));
            _clouds.Add(cloud);
        }
    }

    protected override void OnUpdate()
    {
        var climbed = mover.Beat - _beat;
        _beat = mover.Beat;
        foreach (var cloud in _clouds)
        {
            var distance = cloud.Position.Z - camera.Node.Position.Z;
            cloud.Position -= new Vector3(0, climbed * Speed / distance, 0);
            var half = distance * MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2)) + Margin * cloud.Scale.Y;
            var middle = (camera.Node.Position + distance / camera.Node.Forward.Z * camera.Node.Forward).Y;
            if (cloud.Position.Y < middle - half)
                cloud.Position = cloud.Position with { Y = middle + half };
        }
    }
}
