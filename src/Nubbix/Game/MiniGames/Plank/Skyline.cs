using System.Numerics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Background towers and clouds around the route. Those that have passed out of view are moved ahead and reused.</summary>
public sealed class Skyline(Node centre) : Component
{
    /// <summary>World directions along the route (down the screen) and across it. The scenery repeats every Length world units along the route.</summary>
    private static readonly Vector3 Along = Vector3.Normalize(new Vector3(1, 0, -1)), Across = Vector3.Normalize(new Vector3(1, 0, 1));
    private const float Length = 96;

    /// <summary>Position along and across the route, height and scale of each tower.</summary>
    private static readonly (float Along, float Across, float Height, float Size)[] Towers =
    [
        (-42, 16, -7, 1.15f), (-34, -15, -10, 1.2f), (-22, 17, -12, 1.1f), (-12, -16, -8, 1.15f), (2, 17, -10, 1.2f), (12, -16, -12, 1.1f), (24, 15, -9, 1.15f), (33, -4, -17, 1.2f), (40, -16, -11, 1.2f),
    ];

    private static readonly (float Along, float Across, float Height, float Size)[] Clouds =
    [
        (-38, 13, -8, 3), (-24, -14, -7, 2.4f), (-10, 14, -10, 3), (4, -15, -9, 2.6f), (16, 13, -11, 3.2f), (26, -12, -12, 3), (36, 9, -13, 3.4f), (44, -10, -9, 2.6f),
    ];

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Random _random = null!;

    private readonly List<(Node Node, float Across, float Height, float Drift)> _things = [];

    protected override void OnWake()
    {
        foreach (var (along, across, height, size) in Towers)
            Add(Building.Tower(_content, _random, isGoal: false), along, across, height, size, drift: 0);
        foreach (var (along, across, height, size) in Clouds)
        {
            var cloud = _content.Load<Model>("models/sky/cloud").Build("Cloud", castsShadow: false);
            cloud.Angles = new Vector3(0, 135, 0);
            Add(cloud, along, across, height, size, drift: 0.4f);
        }
    }

    protected override void OnLateUpdate()
    {
        foreach (var (number, (node, across, height, drift)) in _things.Index())
        {
            var way = Vector3.Dot(node.Position - centre.Position, Along);
            if (MathF.Abs(way) > Length / 2)
                Place(node, way - MathF.CopySign(Length, way), across, height);
            if (drift > 0)
                node.Position += Across * (drift * MathF.Sin((float)Clock.Time * 0.3f + number) * Clock.Delta);
        }
    }

    private void Add(Node node, float along, float across, float height, float size, float drift)
    {
        node.Scale = new Vector3(size);
        Node.Add(node);
        Place(node, along, across, height);
        _things.Add((node, across, height, drift));
    }

    private void Place(Node node, float along, float across, float height) =>
        node.Position = centre.Position + along * Along + across * Across + height * Vector3.UnitY;
}
