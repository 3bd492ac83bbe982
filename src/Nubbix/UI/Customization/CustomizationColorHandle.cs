/*
 * Reads the body item from the player's current profile and shows its preview sprite in the image
 * on the node that Template builds.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;

namespace Nubbix.UI.Customization;

/// <summary>Shows the pet's current colour on the corner of the colour category's button.</summary>
public sealed class CustomizationColorHandle : DataBindingView
{
    private readonly Image _picture = new() { KeepsAspect = true };

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly Content _content = null!;

    public RectNode Template() => new("Colour", this, _picture) { SizeDelta = new Vector2(56), AnchoredPosition = new Vector2(30, -32) };

    /// <summary>
    /// Without a body item the sprite is cleared, so no earlier colour stays on show.
    /// </summary>
    protected override void OnStart() =>
        BindData(() => _customization.CurrentProfile.Body, body => _picture.Sprite = body is null ? null : _content.Load<Sprite>(body.PreviewSpriteReference));
}
