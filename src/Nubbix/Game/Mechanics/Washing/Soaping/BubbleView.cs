using System.Numerics;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>A cluster of foam spheres on the pet that appears and disappears together.</summary>
public sealed class BubbleView(Tweens tweens)
{
    private const float SinkingDepth = 1.5f;

    /// <summary>Distance in world units from the cluster towards the face, at which its SoapingPoint lies.</summary>
    private const float SoapingInset = 0.55f;

    private static readonly Vector2 FaceCentre = new(0, 3.1f);

    /// <summary>How far the cluster has grown into view, from 0 to 1.</summary>
    private float _shown;

    /// <summary>World position of the cluster's largest sphere.</summary>
    public Vector3 Position { get; set; }

    /// <summary>
    /// The point that the soap must rub to make this cluster appear, in world x and y. It is shifted towards the face, because players rub there although no foam
    /// covers it.
    /// </summary>
    public Vector2 SoapingPoint
    {
        get
        {
            var place = new Vector2(Position.X, Position.Y);
            return Vector2.Lerp(place, FaceCentre, Math.Min(1, SoapingInset / Vector2.Distance(place, FaceCentre)));
        }
    }

    /// <summary>True from when the soap makes this cluster appear until it is washed away or popped.</summary>
    public bool IsActive { get; private set; }
    public IReadOnlyList<Color> BubbleColors { get; private set; } = [];
    public SoapType Type { get; private set; }

    /// <summary>Current scale; 1 is the full size of most soaps' bubbles.</summary>
    public float Size => _shown * Type switch { SoapType.Snowflake or SoapType.Potion => 0.9f, SoapType.Turtle => 0.8f, _ => 1 };

    /// <summary>How far the cluster has slid down while being washed away, in world units.</summary>
    public float Sunk { get; private set; }

    public void Initialize(SoapConfig soap) => (BubbleColors, Type) = (soap.BubbleColors, soap.Type);

    public void Show()
    {
        IsActive = true;
        Sunk = 0;
        Resize(1, 0.4f, Ease.OutBack);
    }

    public void WashAway()
    {
        IsActive = false;
        Resize(0, 0.4f, Ease.InBack);
        tweens.To(this, 0, SinkingDepth, 0.4f, sunk => Sunk = sunk).Ease(Ease.InCubic);
    }

    public void Pop(Action onComplete)
    {
        IsActive = false;
        Resize(0, 0.2f, Ease.OutQuad).OnDone(onComplete);
    }

    private Tween Resize(float to, float seconds, Ease ease)
    {
        tweens.Kill(this);
        return tweens.To(this, _shown, to, seconds, part => _shown = part).Ease(ease);
    }
}
