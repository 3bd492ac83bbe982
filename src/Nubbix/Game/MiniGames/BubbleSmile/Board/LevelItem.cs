using System.Numerics;

namespace Nubbix.Game.MiniGames.BubbleSmile.Board;

/// <summary>Yellow: picked, or about to pop. White: may be picked next.</summary>
public enum HighlightType { White, Yellow }

/// <summary>A bubble, and how it moves. It waits unseen for its turn.</summary>
public sealed class LevelItem(BubbleType type, Vector2 place, Random random, Tweens tweens, TimeScale pace, Lifetime scene)
{
    public BubbleType Type => type;

    /// <summary>From 0 to 1: bubbles shouldn't blink together.</summary>
    public float Phase { get; } = random.NextSingle();

    /// <summary>From the screen's middle.</summary>
    public Vector2 Place { get; private set; } = place;
    public Vector2 Scale { get; private set; }
    public HighlightType? Highlight { get; set; }

    public void MoveTo(Vector2 to, float seconds) => tweens.To(scene, () => Place, to, seconds, now => Place = now).Ease(Ease.Linear).Follow(pace);

    /// <summary>Comes into sight on its way down.</summary>
    public void Appear() => Grow(Vector2.One, 0.15f);

    /// <summary>Soft as it is, it gives when it arrives.</summary>
    public void Land()
    {
        Scale = new Vector2(1.12f, 0.86f);
        Grow(Vector2.One, 0.3f).Ease(Ease.OutBack);
    }

    /// <summary>A last hop, and there is only foam.</summary>
    public void PlayExplodeAnimation(float delay, Action burst) => tweens.Sequence(scene).Wait(delay)
        .Append(Grow(new Vector2(1.2f), 0.09f)).Call(burst)
        .Append(Grow(Vector2.Zero, 0.08f).Ease(Ease.InQuad))
        .Follow(pace);

    private Tween Grow(Vector2 to, float seconds) => tweens.To(scene, () => Scale, to, seconds, now => Scale = now).Follow(pace);
}
