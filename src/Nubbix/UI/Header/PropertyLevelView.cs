using System.Numerics;
using Nubbix.Game.Contexts;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;
using Nubbix.Game.Vivarok;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI;

/// <summary>A round gauge that shows how well one of the pet's needs is met. A click opens that need's care screen.</summary>
public sealed class PropertyLevelView : Component
{
    private const float Diameter = 84;
    private const float ActivationTime = 0.3f;
    private const float HopHeight = 30;
    private const float GlowTime = 0.3f;

    /// <summary>Smallest rise, in percent, that makes the gauge pulse.</summary>
    private const int Gain = 3;

    private readonly Surface _glow = new() { Radius = Diameter / 2 + 14, LipHeight = 0, HasShine = false, HasShadow = false };

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Attention _attention = null!;
    [Inject] private readonly Scenes _scenes = null!;

    private RoundGauge _gauge = null!;
    private UserTargetManager? _userTargetManager;
    private UITargetProvider? _userTargetProvider;
    private int _prevValue = -1;
    private bool _isHighlighted;
    private Vector3 _restScale;

    public required Need Need { get; init; }
    public Button Button { get; } = new();
    public AbstractProperty? Property { get; private set; }

    /// <summary>The gauge's visible part. It is animated instead of the view's own node, whose position a layout may set.</summary>
    public RectNode Face { get; } = new("Face") { SizeDelta = new Vector2(88) };

    /// <summary>Optional highlight, shown while this need's care screen is open.</summary>
    public Surface? Mark { get; init; }

    public Label? Caption { get; init; }
    public Vector2 NotActiveSize { get; init; } = new(88);
    public Vector2 ActiveSize { get; init; } = new(88);
    public bool IsActive { get; private set; }

    public static RectNode Template(Need need)
    {
        var view = new PropertyLevelView { Need = need };
        return new RectNode(need.Property.ToString(), view, new CanvasGroup(), view.Button, new NeedButton(need.Context), new ButtonSound(), view.Gauge()) { SizeDelta = view.NotActiveSize };
    }

    public static void ShowOnly(IEnumerable<PropertyLevelView> views, IReadOnlyCollection<ContextType> types)
    {
        foreach (var view in views)
            view.Node.IsActive = types.Contains(view.Need.Context);
    }

    public RectNode Gauge()
    {
        _gauge = new RoundGauge(Diameter - 6, Need.Color);
        Face.Add(new RectNode("Glow", _glow) { SizeDelta = new Vector2(Diameter + 28) });
        Face.Add(new RectNode("Disc", new Surface { Color = Look.Panel, Radius = Diameter / 2, LipHeight = 0, HasShine = false }) { SizeDelta = new Vector2(Diameter) });
        Face.Add(_gauge.Template());
        Face.Add(Icon.Template(Need.Icon, Need.Color, 50));
        return Face;
    }

    /// <summary>Binds the gauge to a property. Further calls are ignored.</summary>
    public void SetProperty(AbstractProperty property)
    {
        if (Property is not null)
            return;
        Property = property;
        Refresh();
        property.Level.AddOnChangeListener(Refresh, Lifetime);
    }

    /// <summary>Marks this need as the one whose care screen is open.</summary>
    public void SetActive(bool isActive)
    {
        if (isActive == IsActive)
            return;
        IsActive = isActive;
        _tweens.Kill(Rect);
        _tweens.SizeTo(Rect, isActive ? ActiveSize : NotActiveSize, ActivationTime).Ease(Ease.OutBack);
        if (Caption is not null)
            (Caption.Color, Caption.Outline) = (isActive ? Color.White : Look.Ink, isActive ? Need.Color.Shade(2) : null);
        if (Mark is null)
            return;
        _tweens.Kill(Mark);
        _tweens.Fade(Mark, isActive ? 1 : 0, ActivationTime / 2);
    }

    /// <summary>Makes the gauge hop and glow for a few seconds, and the pet look at it.</summary>
    public void Highlight()
    {
        if (!_isHighlighted)
            Waits.Forget(Hop);
    }

    public Task FadeIn(float duration) => Fade(0, 1, duration);
    public Task FadeOut(float duration) => Fade(1, 0, duration);

    protected override void OnWake()
    {
        _glow.Color = Need.Color.WithAlpha(0);
        _restScale = Face.Scale;
        Mark?.Color = Mark.Color.WithAlpha(0);
    }

    protected override void OnDestroy() => LookAway();

    private Task Fade(float from, float to, float duration)
    {
        var group = Node.Get<CanvasGroup>()!;
        _tweens.Kill(group);
        group.Alpha = from;
        return _tweens.Fade(group, to, duration).Ended;
    }

    private async Task Hop()
    {
        _isHighlighted = true;
        _attention.Call(this, PromptPriority.Refusal);
        var rest = Face.AnchoredPosition;
        var hops = _tweens.Sequence(Face);
        for (var i = 0; i < 3; i++)
        {
            _ = hops.Append(_tweens.MoveTo(Face, rest + new Vector2(0, HopHeight), 0.25f).Ease(Ease.OutQuad))
                .Append(_tweens.MoveTo(Face, rest, 0.5f).Ease(Ease.OutBounce))
                .Wait(0.3f);
        }
        LookHere();
        _ = _tweens.Sequence(_glow).Append(_tweens.Fade(_glow, 0.7f, GlowTime)).Append(_tweens.Fade(_glow, 0, GlowTime)).Loop(5);
        await hops;
        _isHighlighted = false;
        LookAway();
    }

    /// <summary>Makes the pet look at the gauge. The header's gauges exist without a pet, too.</summary>
    private void LookHere()
    {
        if (_scenes.Find(HomeScene.Name)?.Container is not { } home)
            return;
        (_userTargetManager, _userTargetProvider) = (home.Resolve<UserTargetManager>(), home.Create<UITargetProvider>());
        _userTargetProvider.SetTargetUIElement(Face);
        _userTargetManager.AddProvider(_userTargetProvider);
    }

    private void LookAway()
    {
        _attention.Rest(this);
        if (_userTargetProvider is not null)
            _userTargetManager!.RemoveProvider(_userTargetProvider);
    }

    private void Refresh(float newValue = 0, float oldValue = 0)
    {
        // levels fall slightly every frame, so animate only when the whole percent changes
        var percent = (int)MathF.Ceiling(Property!.Progress * 100);
        if (percent == _prevValue)
            return;
        if (_prevValue >= 0 && percent >= _prevValue + Gain)
            Swell();
        _prevValue = percent;
        _gauge.MoveTo(percent / 100f);
    }

    private void Swell()
    {
        _tweens.Kill(this);
        _tweens.To(this, 1.3f, 1, 0.5f, size => Face.Scale = _restScale * size).Ease(Ease.OutBack);
    }
}
