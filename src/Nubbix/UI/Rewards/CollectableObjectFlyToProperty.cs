/*
 * Delays the collecting of a card until its gift has flown into a gauge. MarkAsPresented starts
 * Animate and calls the base method only when that has finished, so the analytics event,
 * IsPresented and the hiding of the card all come after the flight. Subclasses pass the property
 * and call the two-argument Build, which adds the hidden gauge and the trail to the common card.
 */
using System.Numerics;
using Nubbix.Game.Services.Properties;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Rewards;

/// <summary>A reward card for one of the pet's needs: when collected, the gift flies into that need's gauge.</summary>
public abstract class CollectableObjectFlyToProperty(PropertyType property, IReadOnlyList<Gift> gifts) : CollectableObject(gifts)
{
    private static readonly Vector2 Rest = new(230, 493);

    /// <summary>
    /// First throws if no need has this property, so each property passed by a subclass needs an
    /// entry in Need.All.
    /// </summary>
    private readonly PropertyLevelView _gauge = new() { Need = Need.All.First(need => need.Property == property) };
    private readonly StarTrail _trail = new();

    private RectNode _target = null!;
    private RectNode _title = null!;
    /// <summary>
    /// Set as soon as collecting starts. IsPresented can't serve as the guard, since it stays false
    /// during the flight and a second call would start another one.
    /// </summary>
    private bool _isAnimatedAndPresented;

    [Inject] private readonly IPropertiesService _properties = null!;

    /// <summary>Flies the gift into the gauge, then marks the card as collected. Further calls are ignored.</summary>
    public override void MarkAsPresented(bool force)
    {
        if (_isAnimatedAndPresented)
            return;
        _isAnimatedAndPresented = true;
        Waits.Forget(async () =>
        {
            await Animate();
            base.MarkAsPresented(force);
        });
    }

    protected RectNode Build(RectNode title, string buttonKey)
    {
        const float size = 5 / 3f;
        _title = title;
        _gauge.Face.Scale = new Vector3(size);
        _target = new RectNode("Target", _gauge,
            new RectNode("Glow", Surface.Flat(_gauge.Need.Color.WithAlpha(0.35f), 86)) { SizeDelta = new Vector2(172) },
            _gauge.Gauge()) { AnchoredPosition = Rest, IsActive = false };
        var trail = _trail.Template();
        trail.SiblingIndex = 0;
        return Build(GiftPicture.Of(Gifts.Select(gift => gift.View.Picture)), title, buttonKey, trail, _target);
    }

    protected override void OnWake()
    {
        base.OnWake();
        _gauge.SetProperty(_properties.PropertiesSet.Get(property)!);
    }

    /// <summary>
    /// Takes about 1.3 s: 0.2 for the gauge to rise, 0.5 for the flight, 0.4 for its pulse and a
    /// pause of 0.2.
    /// </summary>
    private async Task Animate()
    {
        ShowButtons(false);
        _target.IsActive = true;
        // Starts one world unit below the resting place, converted to UI units.
        _target.AnchoredPosition = Rest - new Vector2(0, 1 / Canvas.UnitsToWorld);
        await Tweens.MoveTo(_target, Rest, 0.2f);

        _trail.Begin(Picture);
        // Ends the endless sway, which sets the picture's position each step and would fight the
        // flight. This must come before the new tweens on Picture, or it would kill them too.
        Tweens.Kill(Picture);
        // The trail is a node of its own, so it flies the same curve alongside the picture. Only
        // the picture's flight is awaited, as both last 0.5 s.
        _ = Fly(_trail.Node);
        _ = Tweens.ScaleTo(Picture, 0, 0.5f).Ease(Ease.InQuad);
        _ = Tweens.ScaleTo(_title, 0, 0.5f).Ease(Ease.InQuad);
        await Fly(Picture);

        _trail.End();
        await Tweens.ScaleTo(_target, 1.5f, 0.2f);
        await Tweens.ScaleTo(_target, 1, 0.2f);
        await Waits.Delay(0.2);
    }

    /// <summary>Tweens a node along a curve: first sideways, then up into the gauge.</summary>
    private Tween Fly(Node node)
    {
        var goal = _target.WorldPosition;
        // The first control point has the node's height and the goal's x: from (0, 1) to (2, 4) it
        // is (2, 1).
        return Tweens.Curve(node, node.WorldPosition with { X = goal.X }, goal, goal, 0.5f).Ease(Ease.InQuad);
    }
}
