/*
 * Shows a swaying picture of one outfit after another on a button that switches between the
 * wardrobe and the outfit list. Template builds the node around the component's own image, and
 * OnStart then attaches the click handler, the endless sway and the picture loop. The loop has no
 * influence on what a click opens.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;

namespace Nubbix.UI.Customization;

/// <summary>A button that cycles through pictures of the outfits and opens the list of outfits.</summary>
public sealed class CustomizationChestHandle : Component
{
    private const float ChangeTime = 0.5f, Pause = 2;

    private readonly Image _chestImage = new() { KeepsAspect = true };

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Random _random = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screensNavigator = null!;

    /// <summary>The outfit list screen, if it opened the screen that holds this button. The button then returns to that list.</summary>
    [Inject(Optional = true)] private readonly CustomizationChestsSliderScreen? _below = null;

    public static RectNode Template()
    {
        var handle = new CustomizationChestHandle();
        var title = Caption.Template("wardrobe/looks", new Label { Size = 64, Color = Color.White, Outline = Look.Level.Shade(2.4f), Align = Align.Left }).Sized(260, 90).In(92, 2);
        var next = new RectNode("Next", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 44, IsTouchable = false }, Icon.Template("right", Look.Level, 44)).Sized(84, 84).In(248, 0);
        return new RectNode("Looks", handle, new Button(), new ButtonSound(), new Surface { Color = Look.Level, Radius = 60 }, Shines.Template(330).In(-186, 24),
            new RectNode("Picture", handle._chestImage).Sized(256, 256).In(-186, 44), title, next)
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, 112), SizeDelta = new Vector2(640, 176) };
    }

    protected override void OnStart()
    {
        Node.Get<Button>()!.Clicked += Open;
        // Swings between -8 and 8 degrees, two seconds each way. It only turns the image while
        // SetChestImages only scales it, so the two don't overwrite each other.
        _tweens.To(this, -8, 8, 2, degrees => _chestImage.Node.Angles = new Vector3(0, 0, degrees)).Ease(Ease.InOutQuad).Loop(backAndForth: true);
        Waits.Forget(SetChestImages);
    }

    private void Open()
    {
        // The navigator to act on comes from the CustomizationScreen in front, so with another
        // screen in front a click does nothing.
        if (_screensNavigator.Front is not CustomizationScreen { Navigator: var wardrobe })
            return;
        if (_below is null)
            wardrobe.Push<CustomizationChestsSliderScreen>();
        else
            wardrobe.Pop();
    }

    private async Task SetChestImages()
    {
        var chests = _customization.ChestsSetConfig.Chests;
        Node.IsActive = chests.Count > 0;
        // The step is between 1 and Count - 1, so no outfit comes twice running: with three
        // outfits and index 2, a step of 1 or 2 leads to 0 or 1. For an empty list Next(1) gives
        // 0, and the condition ends the loop before anything is indexed.
        for (var index = _random.Next(Math.Max(1, chests.Count)); chests.Count > 0; index = (index + _random.Next(1, chests.Count)) % chests.Count)
        {
            _chestImage.Sprite = await _content.LoadAsync<Sprite>(chests[index].PreviewSpriteReference);
            // Set to zero only after the sprite has loaded, so that the first picture grows from
            // nothing too.
            _chestImage.Node.Scale = Vector3.Zero;
            await _tweens.ScaleTo(_chestImage.Node, 1, ChangeTime).Ease(Ease.OutBack);
            // A single outfit stays on show. Going on would give Next(1, 1), which is 1, and lead
            // back to the same index.
            if (chests.Count == 1)
                return;
            await Waits.Delay(Pause);
            await _tweens.ScaleTo(_chestImage.Node, 0, ChangeTime).Ease(Ease.InBack);
        }
    }
}
