using System.Numerics;

namespace Nubbix.Game.MiniGames.EggsRoom.Opening;

/// <summary>Half of the large egg's foil: three strips that roll down from the top.</summary>
public sealed class FoilSide
{
    /// <summary>At this progress the foil is off.</summary>
    public const float Off = 0.75f;

    /// <summary>The strips follow the finger one a little behind the other.</summary>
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
            // the narrow top tears fast, and so the rim soon is where the finger is
            var way = Math.Min(1, value / Off);
            way *= 2 - way;
            for (var i = 0; i < _strips.Length; i++)
                Peel(_strips[i].Weights, way * (1 + Lag * 2) - Lag * Math.Abs(i - 1) * 2);
        }
    }

    /// <summary>It flutters down.</summary>
    public void TearOff(Tweens tweens)
    {
        tweens.MoveTo(Node, new Vector3(0, -5, 0), 0.45f).Ease(Ease.InQuad);
        tweens.ScaleTo(Node, 0.2f, 0.45f).Ease(Ease.InQuad).OnDone(() => Node.IsActive = false);
    }

    /// <summary>The way lies in the shapes between which it leads: each gives way to the next.</summary>
    private static void Peel(float[] shapes, float part)
    {
        var place = Math.Clamp(part, 0, 1) * shapes.Length;
        for (var i = 0; i < shapes.Length; i++)
            shapes[i] = Math.Max(0, 1 - Math.Abs(place - i - 1));
    }
}
