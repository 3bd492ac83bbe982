using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Renders the foam on the pet, following the skin as it deforms.</summary>
public sealed class FoamView(VivarokView pet) : Component
{
    /// <summary>One foam sphere in this many is white instead of the soap's colour.</summary>
    private const int WhiteInterval = 7;

    [Inject] private readonly Tweens _tweens = null!;

    private IReadOnlyList<FoamBall> _layout = [];
    private Balls _balls = null!;

    public IReadOnlyList<BubbleView> BubbleViews { get; private set; } = [];

    protected override void OnWake()
    {
        var skin = pet.UpdateableMesh.Mesh;
        _layout = FoamLayout.Create(skin);
        _balls = new Balls([.. _layout.Select(ball => new Ball(skin.Positions[ball.Vertex] + ball.Offset, ball.Radius))]);
        BubbleViews = [.. _layout.Select(ball => ball.Bubble).Distinct().Select(_ => new BubbleView(_tweens))];
        Node.Add(new MeshRenderer { Mesh = _balls.Mesh, Material = new Material(Shader.Clay) { Gloss = 0.75f, Glow = 0.3f }, CastsShadow = false });
        Follow();
    }

    protected override void OnLateUpdate() => Follow();

    private void Follow()
    {
        var skin = pet.Renderer;
        (Node.WorldPosition, Node.WorldRotation) = (skin.Node.WorldPosition, skin.Node.WorldRotation);
        var middle = -1;
        for (var i = 0; i < _layout.Count; i++)
        {
            var ball = _layout[i];
            var bubble = BubbleViews[ball.Bubble];
            var place = skin.Mesh!.Positions[ball.Vertex] + ball.Offset;
            // each bubble is a cluster of spheres and takes its position from the first, which is the largest
            if (ball.Bubble != middle)
                (middle, bubble.Position) = (ball.Bubble, Node.ToWorld(place));
            var color = bubble.BubbleColors.Count == 0 || i % WhiteInterval == 0 ? Color.White : bubble.BubbleColors[i % bubble.BubbleColors.Count];
            _balls.Set(i, place - new Vector3(0, bubble.Sunk, 0), ball.Radius * bubble.Size, color);
        }
        _balls.Mesh.Changed();
    }
}
