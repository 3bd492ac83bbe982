/*
 * Builds the pot and the stage models of one plant kind up front, then shows a stage by activating
 * its model alone. PlantAnimator replaces the view when the kind changes and calls SetStage for
 * each state it shows. OnWake has to run before that, as it gives the stage models the nodes that
 * SetStage switches.
 */
using System.Numerics;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>The models of one plant kind: its pot and all growth stages. The plant sways, and stretches when it reaches a new stage.</summary>
public sealed class PlantView : Component
{
    private enum Move { Sway, Stretch }

    private static readonly string[] Kinds = ["heart-berry", "sunflower", "pearl-tulip", "pumpkin"];
    /// <summary>
    /// Same order as PlantState from SproutState on, because SetStage computes the index from the
    /// state.
    /// </summary>
    private static readonly string[] Stages = ["young", "flowering", "growing", "ripe", "dead"];
    private static readonly Color Faded = Color.Hex("A79C92");

    private static readonly AnimationClip<Move>[] Clips =
    [
        new("Idle", 4, (pose, t) => pose[Move.Sway] = Wave(t, 4)) { Loops = true },
        new("Grow", 0.8f, (pose, t) => pose[Move.Stretch] = Spring(t, 0, 0.8f) - 1) { FadeIn = 0 },
    ];

    private readonly Node _pot;
    private readonly Puppet<Move>[] _plants;

    public PlantView(Content content, int kind)
    {
        // Stays as passed even if the name falls back to the first kind; otherwise PlantAnimator
        // would see a mismatch and rebuild the view on every Show.
        Kind = kind;
        var name = Kinds.ElementAtOrDefault(kind) ?? Kinds[0];
        _pot = content.Load<Model>($"models/garden/pot-{name}").Build("Pot");
        _plants = [.. Stages.Select(stage => new Puppet<Move>(content.Load<Model>($"models/garden/{name}-{stage}"), Clips)
            .Link(Move.Sway, "Figure", rotation: new Vector3(0, 0, 2.5f)).Link(Move.Stretch, "Figure", scale: new Vector3(0.4f, 0.9f, 0.4f)))];
    }

    public int Kind { get; }

    /// <summary>All pot and plant models, for preloading.</summary>
    public static IEnumerable<string> Models =>
        Kinds.SelectMany(kind => Stages.Select(stage => $"models/garden/{kind}-{stage}").Prepend($"models/garden/pot-{kind}"));

    public void SetStage(PlantState state, bool isAnimated)
    {
        // SproutState gives 0 and DeadState 4. SeedState gives -1, which matches no model, so the
        // pot shows bare earth.
        var stage = state - PlantState.SproutState;
        for (var i = 0; i < _plants.Length; i++)
            _plants[i].Node.IsActive = i == stage;
        if (isAnimated && stage >= 0)
            _plants[stage].Animator.SetTrigger("Grow");
        foreach (var part in _pot.GetInChildren<MeshRenderer>())
            part.Material.Color = state == PlantState.DeadState ? Faded : Color.White;
    }

    protected override void OnWake()
    {
        Node.Add(_pot);
        // Every pot model needs a node with this name to carry the plants.
        var earth = _pot.Find("Earth")!;
        foreach (var plant in _plants)
            earth.Add(new Node("Stage", plant) { IsActive = false });
    }
}
