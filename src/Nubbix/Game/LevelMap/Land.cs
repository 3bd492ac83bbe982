using System.Numerics;
using Nubbix.Game.Friends;

namespace Nubbix.Game.LevelMap;

/// <summary>The level map's terrain, with a marker for each level, the water and the scenery.</summary>
public sealed class Land
{
    /// <summary>Sideways distance from a stepping stone to its sign, in world units. The last level's sign stands farther out so that it doesn't hide the castle.</summary>
    private const float SignDistance = 0.72f, LastSignDistance = 1.3f;

    /// <summary>The level whose sign stands a little farther out so that it doesn't hide the number on the next level's enlarged sign.</summary>
    private const int CrowdedLevel = 20;
    private const float CrowdedSignDistance = 0.86f;

    /// <summary>Size of the area that the pet hides from the camera, in world units: PetWidth to each side of the pet, and PetDepth behind it along the path, with a hat.</summary>
    private const float PetWidth = 0.6f, PetDepth = 0.9f;

    private readonly Content _content;
    private readonly Node _root;

    private Land(Content content, Node root)
    {
        (_content, _root) = (content, root);
        var ground = root.Add(Build("land", castsShadow: false));
        LevelPoints = [.. ground.Children.Where(child => child.Name.StartsWith("Level ", StringComparison.Ordinal))];
        Levels = [.. LevelPoints.Select((point, i) => root.Add(new Node(point.Name, new Level(i + 1, SignOffset(i)))
            { Position = point.Position with { Y = 0 } })).Select(node => node.Get<Level>()!)];
    }

    public static IEnumerable<string> Models =>
    [
        .. new[] { "land", "point", "sign", "bridge", "duck" }.Concat(Scenery.Models).Select(name => $"models/levels/{name}"),
        .. Scenery.Friends.Select(friend => $"models/cast/{friend.Model}"),
    ];

    /// <summary>The pet's position for each level, starting with level 1.</summary>
    public IReadOnlyList<Node> LevelPoints { get; }

    public IReadOnlyList<Level> Levels { get; }

    /// <summary>Builds the terrain, turned so that the path leads away from the camera, which looks along +z.</summary>
    public static Land Create(Node parent, Content content)
    {
        var land = new Land(content, parent.Add(new Node("Land") { Angles = new Vector3(0, 180, 0) }));
        land.AddWater();
        land.AddScenery();
        return land;
    }

    /// <summary>World position of a level's stepping stone, clamped to the first and last level.</summary>
    public Vector3 PlaceOf(int level) => LevelPoints[Math.Clamp(level, 1, LevelPoints.Count) - 1].WorldPosition;

    /// <summary>Updates all markers for the player's level.</summary>
    public void Show(int level)
    {
        foreach (var marker in Levels)
            marker.Show(level);
    }

    /// <summary>Updates all markers and animates that of the level just reached.</summary>
    public void Reach(int level)
    {
        Show(level);
        Levels[Math.Clamp(level, 1, Levels.Count) - 1].Celebrate();
    }

    /// <summary>
    /// Offset of a level's sign from its stepping stone. The sign stands on the side away from the next stone, so as not to hide that stone, and further back if
    /// the pet on the previous stone would cover it.
    /// </summary>
    private Vector3 SignOffset(int index)
    {
        var step = LevelPoints[index].Position.X;
        var distance = index == CrowdedLevel - 1 ? CrowdedSignDistance : SignDistance;
        var side = index == LevelPoints.Count - 1 ? -LastSignDistance : LevelPoints[index + 1].Position.X > step ? -distance : distance;
        var isBehindPet = index > 0 && MathF.Abs(step + side - LevelPoints[index - 1].Position.X) < PetWidth;
        return new Vector3(side, 0.04f, isBehindPet ? -PetDepth : 0);
    }

    private void AddWater()
    {
        _root.Add(new Node("Water", new MeshRenderer
        {
            Mesh = new Mesh { Positions = [new(-4, 0, 1), new(4, 0, 1), new(4, 0, 3.6f), new(-4, 0, 3.6f)], Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY], Indices = [0, 2, 1, 0, 3, 2] },
            CastsShadow = false,
        }, new WaterOffsetAnimation { OffsetDirection = new Vector2(1.2f, 0.5f) }) { Position = new Vector3(0, -0.2f, 0) });
        Put(new Piece("duck", -1.98f, 2.3f, 0.42f, 12, -10))
            .Add(new ComponentOffsetAnimation { FromOffset = new Vector3(-0.5f, 0, 0.12f), Duration = 5, Ease = Ease.InOutSine, Loops = int.MaxValue, IsBackAndForth = true });
    }

    private void AddScenery()
    {
        var bridge = (LevelPoints[8].Position + LevelPoints[9].Position) / 2;
        Put(new Piece("bridge", -bridge.X, bridge.Z + 0.02f, 0.7f, 30, 0));
        var landmarks = Scenery.Landmarks.Select(Put).ToArray();
        AnimationData[] breathing = [.. from node in landmarks from part in node.GetInChildren<MeshRenderer>() where part.Weights.Length > 0
            select new AnimationData(part, [new KeyData { Duration = 2.2f, EaseType = Ease.InOutSine }])];
        _root.Add(new Node("Breath", new AreaAnimationController(breathing)));

        landmarks.Select(node => node.Find("Sails")).First(sails => sails is not null)!.Add(new SailsSpinner());
        foreach (var friend in Scenery.Friends)
            Place(new Node(friend.Model, new Friend(friend.Model)), friend);
        foreach (var piece in Scenery.Growing([.. LevelPoints.Select(point => Flat(point.Position))], [.. Levels.Select(level => Flat(level.Node.Position + level.Sign))]))
            Put(piece);
    }

    private static Vector2 Flat(Vector3 place) => new(-place.X, place.Z);

    private Node Put(Piece piece) => Place(Build(piece.Model), piece);

    private Node Build(string name, bool castsShadow = true) => _content.Load<Model>($"models/levels/{name}").Build(name, castsShadow);

    private Node Place(Node node, Piece piece)
    {
        (node.Position, node.Scale, node.Angles) = (new Vector3(-piece.X, 0, piece.Z), new Vector3(piece.Size), new Vector3(piece.Tip, -piece.Turn, 0));
        return _root.Add(node);
    }

    /// <summary>Spins the windmill's sails.</summary>
    private sealed class SailsSpinner : Component
    {
        [Inject] private readonly Tweens _tweens = null!;

        protected override void OnStart() => _tweens.Spin(Node, 360, seconds: 12).Ease(Ease.Linear).Loop();
    }
}
