/*
 * Builds a ring of category buttons and passes a tap on any of them on as one event that carries
 * the category's slot. Without an active category the group is a menu, whose owner activates the
 * node and plays ShowComponents and HideComponents. With one, OnStart dims the buttons and fades
 * out the one for the open category.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>The category buttons around the pet. If a category is open, its button fades out and the others are dimmed.</summary>
public sealed class CustomizationRadialButtonGroup(CustomizationType? activeCustomizationType = null) : Component
{
    private const float StepTime = 0.03f, PopTime = 0.2f, DimmedAlpha = 0.6f;

    private readonly CustomizationToolButton[] _buttons = [.. Category.All.Select(category => new CustomizationToolButton(category))];

    [Inject] private readonly Tweens _tweens = null!;

    public event Action<CustomizationType>? OnButtonsClickEvent;

    public RectNode Template() => new RectNode("Categories", [this, .. _buttons.Select(button => button.Template())]).Stretch();

    /// <summary>Grows the buttons into view, one after another.</summary>
    public Task ShowComponents() => Task.WhenAll(_buttons.Index().Select(one =>
    {
        // WhenAll runs through the whole sequence at once, so every button is at zero scale before
        // the first delay ends. The first tween starts after 0.03 s, the second after 0.06 s.
        one.Item.Node.Scale = Vector3.Zero;
        return _tweens.ScaleTo(one.Item.Node, 1, PopTime).Delay((one.Index + 1) * StepTime).Ease(Ease.OutBack).Ended;
    }));

    /// <summary>Shrinks the buttons out of view, one after another.</summary>
    public Task HideComponents() => Task.WhenAll(_buttons.Select((button, index) =>
        _tweens.ScaleTo(button.Node, 0, PopTime).Delay((index + 1) * StepTime).Ease(Ease.InBack).Ended));

    protected override void OnStart()
    {
        foreach (var button in _buttons)
        {
            var (slot, group) = (button.Category.Slot, button.Node.Get<CanvasGroup>()!);
            button.ButtonComponent.Clicked += () => OnButtonsClickEvent?.Invoke(slot);
            if (activeCustomizationType is null)
                continue;
            group.Alpha = DimmedAlpha;
            if (slot == CustomizationType.Body)
                button.Node.Add(new CustomizationColorHandle().Template());
            // The fade goes from the dimmed alpha of 0.6 to 0, and then the node is switched off
            // so that an invisible button can't be tapped.
            if (slot == activeCustomizationType)
                _tweens.Fade(group, 0, 0.4f).OnDone(() => button.Node.IsActive = false);
        }
    }
}
