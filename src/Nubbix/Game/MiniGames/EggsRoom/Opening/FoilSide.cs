using System.Numerics;

namespace Nubbix.Game.MiniGames.EggsRoom.Opening;

/// <summary>Half of the large egg's foil: three strips that roll down from the top.</summary>
public sealed class FoilSide
{
    /// <summary>The peeling progress, from 0 to 1, at which the foil counts as removed.</summary>
    public const float Off = 0.75f;

    /// <summary>How far the outer strips lag behind the middle one, in peeling progress (0 to 1).</summary>
    private const float Lag = 0.06f;

    private readonly MeshRenderer[] _strips;

    public FoilSide(Model model, Material material, float turn)
    {
        Node = model.Build("Foil");
        Node.Angles = new Vector3(0, turn, 0);
        _strips = [.. Node.GetInChildren<MeshRenderer>()];
        foreach (var strip in _strips)
            strip.Material = material;
    }

    public Node Node { get; }

    public float Progress
    {
        set
        {
            // ease out: the narrow top tears fast, so that the foil's edge catches up with the pointer
            var way = Math.Min(1, value / Off);
            way *= 2 - way;
            for (var i = 0; i < _strips.Length; i++)
                Peel(_strips[i].Weights, way * (1 + Lag * 2) - Lag * Math.Abs(i - 1) * 2);
        }
    }

    /// <summary>Drops and shrinks the peeled foil, then hides it.</summary>
    public void TearOff(Tweens tweens)
    {
        tweens.MoveTo(Node, new Vector3(0, -5, 0), 0.45f).Ease(Ease.InQuad);
        tweens.ScaleTo(Node, 0.2f, 0.45f).Ease(Ease.InQuad).OnDone(() => Node.IsActive = false);
    }

    /// <summary>Sets a strip's blend shape weights for a peeling progress from 0 to 1. The shapes act as keyframes, each fading into the next.</summary>
    private static void Peel(float[] shapes, float part)
    {
        var place = Math.Clamp(part, 0, 1) * shapes.Length;
        for (var i = 0; i < shapes.Length; i++)
            shapes[i] = Math.Max(0, 1 - Math.Abs(place - i - 1));
    }
}
