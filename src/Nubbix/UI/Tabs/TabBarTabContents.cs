/*
 * Animates the parts of a tab that react when it opens or closes. TabBarTab calls SetActive on its
 * parts, which ignores a repeated state, stores a new one, stops the running tween and hands a
 * duration to Change. The subclasses tween there towards the look that the stored IsActive asks
 * for. The wardrobe icon also picks its sprite when it wakes, apart from this path.
 */
using System.Numerics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Tabs;

/// <summary>A part of a tab that looks different while the tab is open.</summary>
public abstract class TabBarTabContent : Component
{
    [Inject] protected Tweens Tweens { get; private init; } = null!;

    public bool IsActive { get; private set; }

    public void SetActive(bool isActive, bool isAnimated, float duration)
    {
        if (IsActive == isActive)
            return;
        IsActive = isActive;
        Tweens.Kill(this);
        Change(isAnimated ? duration : 0);
    }

    /// <summary>
    /// Runs after IsActive has its new value; the duration is 0 for a change without animation.
    /// </summary>
    protected abstract void Change(float duration);
}

/// <summary>The tab's icon, which rises and grows while the tab is open.</summary>
public class TabBabTabIcon(string picture) : TabBarTabContent
{
    private static readonly Vector2 ActivePosition = new(0, 24);
    private static readonly Vector2 InactiveSize = new(64), ActiveSize = new(78);

    private readonly Image _icon = new() { Picture = $"pictures/{picture}", KeepsAspect = true };

    public Color Color { init => _icon.Color = value; }

    public RectNode Template() => new("Icon", this, _icon) { SizeDelta = InactiveSize };

    protected void Show(Sprite picture) => _icon.Sprite = picture;

    protected override void Change(float duration)
    {
        // Starting from the current place and size lets a reversal continue without a jump: an
        // icon stopped at height 12 while rising sinks from 12 to 0.
        var (place, size) = (Rect.AnchoredPosition, Rect.SizeDelta);
        Tweens.To(this, 0, 1, duration, part =>
        {
            Rect.AnchoredPosition = Vector2.Lerp(place, IsActive ? ActivePosition : Vector2.Zero, part);
            Rect.SizeDelta = Vector2.Lerp(size, IsActive ? ActiveSize : InactiveSize, part);
        }).Ease(Ease.OutBack);
    }
}

/// <summary>The wardrobe tab's icon, which the remote config can replace.</summary>
public sealed class CustomizationTabBarIcon() : TabBabTabIcon("icons/hat")
{
    private static readonly string[] VariableSprites = ["hat", "bow", "eyes", "nose", "teeth", "brows"];

    [Inject] private readonly IRemoteConfigService _remoteConfigService = null!;
    [Inject] private readonly Content _content = null!;

    public bool IsUpdatable { get; init; } = true;

    protected override void OnWake()
    {
        // A name outside the list keeps the hat picture given to the constructor.
        var name = _remoteConfigService.GetValue("customizationBarIcon").StringValue;
        if (IsUpdatable && VariableSprites.Contains(name))
            Show(_content.Load<Sprite>($"pictures/icons/{name}"));
    }
}

/// <summary>The open tab's background, with its name.</summary>
public sealed class TabBarTabActiveBackground : TabBarTabContent
{
    private const float InactiveScale = 0.01f;

    private readonly CanvasGroup _canvasGroup = new() { Alpha = 0, BlocksPointer = false };

    public RectNode Template(string name)
    {
        var caption = Caption.Template(name, new Label { Size = 25, Color = Color.White, Outline = Look.Level.Shade(2), Fits = true });
        (caption.AnchoredPosition, caption.SizeDelta) = (new Vector2(0, -34), new Vector2(150, 32));
        // Starts with the closed look, because SetActive(false) on a new part returns early and
        // wouldn't apply it.
        return new RectNode("Active", this, _canvasGroup, new Surface { Color = Look.Level, Radius = 30 }, caption)
            { SizeDelta = new Vector2(168, 96), Scale = new Vector3(InactiveScale), IsActive = false };
    }

    protected override void Change(float duration)
    {
        // Needed for closing too, so that the fade can be seen; OnDone then deactivates the node.
        Node.IsActive = true;
        Tweens.To(this, IsActive ? 0 : 1, IsActive ? 1 : 0, duration, shown =>
        {
            // OutBack overshoots its end, so shown can pass 1 on opening or drop below 0 on
            // closing. Alpha is clamped to its range, while the scale follows the overshoot.
            _canvasGroup.Alpha = Math.Clamp(shown, 0, 1);
            Node.Scale = new Vector3(float.Lerp(InactiveScale, 1, shown));
        }).Ease(Ease.OutBack).OnDone(() => Node.IsActive = IsActive);
    }
}
