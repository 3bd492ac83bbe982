using System.Numerics;

namespace Nubbix.Game.MiniGames.BubbleSmile.Board;

/// <summary>A bubble's halo: yellow if it is selected or about to pop, white if it can be selected next.</summary>
public enum HighlightType { White, Yellow }

/// <summary>A bubble and its tweens. It starts at scale 0 and stays invisible until it drops onto the board.</summary>
public sealed class LevelItem(BubbleType type, Vector2 place, Random random, Tweens tweens, TimeScale pace, Lifetime scene)
{
    private bool _isExploding;

    public BubbleType Type => type;

    /// <summary>Random offset from 0 to 1, so that bubbles don't blink in sync.</summary>
    public float Phase { get; } = random.NextSingle();

    /// <summary>Position in UI units from the screen's centre.</summary>
    public Vector2 Place { get; private set; } = place;
    public Vector2 Scale { get; private set; }
    public HighlightType? Highlight { get; set; }

    public void MoveTo(Vector2 to, float seconds) => tweens.To(scene, () => Place, to, seconds, now => Place = now).Ease(Ease.Linear).Follow(pace);

    /// <summary>Scales the bubble in while it drops onto the board.</summary>
    public void Appear() => Grow(Vector2.One, 0.15f);

    /// <summary>Plays a squash animation on landing.</summary>
    public void Land()
    {
        Scale = new Vector2(1.12f, 0.86f);
        Grow(Vector2.One, 0.3f).Ease(Ease.OutBack);
    }

    /// <summary>Shrinks the bubble for a moment, to show that a press on it came too early.</summary>
    public void Refuse()
    {
        if (_isExploding || Scale != Vector2.One)
            return;
        Scale = new Vector2(0.75f);
        Grow(Vector2.One, 0.3f).Ease(Ease.OutBack);
    }

    /// <summary>Swells the bubble, calls <paramref name="burst"/> and shrinks it to nothing.</summary>
    public void PlayExplodeAnimation(Action burst)
    {
        _isExploding = true;
        tweens.Sequence(scene)
            .Append(Grow(new Vector2(1.2f), 0.09f)).Call(burst)
            .Append(Grow(Vector2.Zero, 0.08f).Ease(Ease.InQuad))
            .Follow(pace);
    }

    private Tween Grow(Vector2 to, float seconds) => tweens.To(scene, () => Scale, to, seconds, now => Scale = now).Follow(pace);
}
