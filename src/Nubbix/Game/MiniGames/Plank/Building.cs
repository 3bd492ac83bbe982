using System.Numerics;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>A tower with a roof to walk on. It rises out of the fog, overshoots and settles.</summary>
public sealed class Building : Component
{
    /// <summary>Width and depth of a roof in world units.</summary>
    public const float SizeZ = 7.4f;

    private const float Depth = 15, Overshoot = 5;

    private static readonly Color[] Paints = [Color.Hex("FF8C86"), Color.Hex("4FC9C4"), Color.Hex("FFA6C9"), Color.Hex("7FB2FF")];

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Content _content = null!;

    /// <summary>Final world position of the roof's centre, valid even while the tower is still rising.</summary>
    public required Vector3 Place { get; init; }

    /// <summary>The gift box with a friend in it; null on a roof without one.</summary>
    public BoxSetUp? BoxSetUp { get; init; }

    /// <summary>Builds a tower model. Towers on the route get target rings and flowers; background towers get a tree.</summary>
    public static Node Tower(Content content, Random random, bool isGoal)
    {
        var tower = content.Load<Model>("models/plank/tower").Build("Tower", castsShadow: false);
        tower.Find("Walls")!.Get<MeshRenderer>()!.Material = new Material(Shader.Clay) { Color = Paints[random.Next(Paints.Length)], Gloss = 0.2f };
        tower.Find("Rings")!.IsActive = tower.Find("Flowers")!.IsActive = isGoal;
        if (!isGoal)
            tower.Add(content.Load<Model>("models/plank/tree").Build("Tree", castsShadow: false));
        return tower;
    }

    public void Rise()
    {
        Node.Position = Place - new Vector3(0, Depth, 0);
        _tweens.Sequence(Node)
            .Append(_tweens.MoveTo(Node, Place + new Vector3(0, Overshoot, 0), 0.4f).Ease(Ease.OutQuad))
            .Append(_tweens.MoveTo(Node, Place, 0.2f).Ease(Ease.InOutQuad))
            .Follow(Scene.TimeScale);
    }

    /// <summary>Plays the star effect for a plank that lands on the roof's centre.</summary>
    public void Sparkle()
    {
        var stars = PetEffects.Stars(_content);
        (stars.Position, stars.Scale) = (Vector3.UnitY, new Vector3(2.2f));
        stars.Get<ParticleSystem>()!.Facing = 135;
        Node.Add(stars);
    }
}
