using System.Numerics;

namespace Nubbix.UI;

/// <summary>A box whose check mark pops in and out.</summary>
public sealed class Checkbox : Component
{
    private const float PopDuration = 0.3f;

    private readonly InvokableEvent<bool> _onStatusChange = new();

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>The button that toggles the box; null if only code does.</summary>
    public Button? ButtonComponent { get; init; }
    public required Graphic CheckImage { get; init; }
    public Event<bool> OnStatusChange => _onStatusChange;

    /// <summary>Whether the box is checked. Setting it doesn't update the visuals; SetStatus does.</summary>
    public bool IsActive { get; set; }

    /// <summary>A white box with a coloured mark.</summary>
    public static RectNode Template(string name, Color color, bool isActive = false)
    {
        var (button, mark) = (new Button(), Icon.Template("check", color, 52));
        return new RectNode(name, button, new ButtonSound(), new Checkbox { IsActive = isActive, ButtonComponent = button, CheckImage = mark.Get<Image>()! },
            new RectNode("Box", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 20 }) { SizeDelta = new Vector2(64) },
            mark) { SizeDelta = new Vector2(88) };
    }

    public void Toggle() => SetStatus(!IsActive, silent: false, animated: true);

    public void SetStatus(bool isActive, bool silent, bool animated)
    {
        var isChange = isActive != IsActive;
        IsActive = isActive;
        var mark = CheckImage.Node;
        _tweens.Kill(mark);
        mark.Scale = Vector3.One;
        mark.IsActive = isActive || animated && isChange;
        if (animated && isChange)
        {
            mark.Scale = new Vector3(isActive ? 0 : 1);
            _tweens.ScaleTo(mark, isActive ? 1 : 0, PopDuration).Ease(isActive ? Ease.OutBack : Ease.InBack).OnDone(() => mark.IsActive = IsActive);
        }
        if (isChange && !silent)
            _onStatusChange.Invoke(isActive);
    }

    protected override void OnWake()
    {
        SetStatus(IsActive, silent: true, animated: false);
        ButtonComponent?.Clicked += Toggle;
    }
}
