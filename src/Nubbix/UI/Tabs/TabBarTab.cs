/*
 * Joins a button, icon, background, badge and lock picture into one tab and holds its open and
 * locked states. SetActive and SetLocked change these states separately, and Refresh combines them
 * to decide whether the button reacts. A press only raises OnPress; the tab opens when TabBar
 * calls SetActive in response.
 */
using System.Numerics;

namespace Nubbix.UI.Tabs;

/// <summary>One tab of the tab bar. It is larger while it is open. An open or locked tab can't be pressed.</summary>
public sealed class TabBarTab : Component
{
    private const float LockSize = 1.2f;

    private static readonly Vector2 InactiveSize = new(102, TabBar.Height), ActiveSize = new(180, TabBar.Height);

    private readonly InvokableEvent<TabBarTab> _onPress = new();
    private readonly Button _button = new();
    private readonly Image _lockedImage = new() { Picture = "pictures/things/lock", KeepsAspect = true, Color = Color.White.WithAlpha(0) };

    [Inject] private readonly Tweens _tweens = null!;

    public required string Id { get; init; }
    public required IReadOnlyList<TabBarTabContent> Contents { get; init; }
    public bool IsLocked { get; private set; }
    public bool IsActive { get; private set; }
    public Event<TabBarTab> OnPress => _onPress;

    public static RectNode Template(string id, string name, TabBabTabIcon icon, BaseTabBadge badge, params ReadOnlySpan<IPart> parts)
    {
        var ground = new TabBarTabActiveBackground();
        var tab = new TabBarTab { Id = id, Contents = [ground, icon] };
        // The badge reads this tab's open and locked flags while it runs, so it needs the
        // reference before it wakes.
        badge.Tab = tab;
        var locked = new RectNode("Lock", tab._lockedImage) { SizeDelta = new Vector2(44), AnchoredPosition = new Vector2(26, -20), IsActive = false };
        return new RectNode(id, [tab, tab._button, new ButtonSound(), ground.Template(name), icon.Template(), badge.Template(new Vector2(32, 32)), locked, .. parts]) { SizeDelta = InactiveSize };
    }

    public void SetActive(bool isActive, bool isAnimated, float duration)
    {
        if (IsActive == isActive)
            return;
        IsActive = isActive;
        foreach (var content in Contents)
            content.SetActive(isActive, isAnimated, duration);
        // Stops an earlier resize, which could otherwise go on overwriting the size set below.
        _tweens.Kill(Rect);
        Refresh();
        var size = isActive ? ActiveSize : InactiveSize;
        if (isAnimated)
            _tweens.SizeTo(Rect, size, duration).Ease(Ease.Linear);
        else
            Rect.SizeDelta = size;
    }

    public void SetLocked(bool isLocked, bool isAnimated, float duration)
    {
        if (IsLocked == isLocked)
            return;
        IsLocked = isLocked;
        Refresh();
        var (node, time) = (_lockedImage.Rect, isAnimated ? duration : 0);
        _tweens.Kill(_lockedImage);
        // The picture must be active for either fade to be seen; after unlocking, OnDone hides it
        // again.
        node.IsActive = true;
        // Locking runs shown from 0 to 1, so the lock fades in while shrinking from 1.2 to 1;
        // halfway, alpha is 0.5 and scale 1.1. Unlocking runs it backwards.
        _tweens.To(_lockedImage, isLocked ? 0 : 1, isLocked ? 1 : 0, time, shown =>
        {
            _lockedImage.Color = Color.White.WithAlpha(shown);
            node.Scale = new Vector3(float.Lerp(LockSize, 1, shown));
        }).Ease(Ease.Linear).OnDone(() => node.IsActive = IsLocked);
    }

    protected override void OnWake() => _button.Clicked += () => _onPress.Invoke(this);

    private void Refresh() => _button.IsInteractable = !IsActive && !IsLocked;
}
