using System.Numerics;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>A clump of foam on the pet, which comes and goes as one.</summary>
public sealed class BubbleView(Tweens tweens)
{
    private const float SinkingDepth = 1.5f;

    /// <summary>In the world, where the clump's largest ball sits on the skin.</summary>
    public Vector3 Position { get; set; }

    /// <summary>Lit by soap, and not yet gone again.</summary>
    public bool IsActive { get; private set; }
    public IReadOnlyList<Color> BubbleColors { get; private set; } = [];
    public SoapType Type { get; private set; }

    /// <summary>How large it is now; 1 when it has grown.</summary>
    public float Size { get; private set; }

    /// <summary>How far the water has taken it down.</summary>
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
        return tweens.To(this, Size, to, seconds, size => Size = size).Ease(ease);
    }
}
