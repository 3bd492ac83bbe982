/*
 * Builds an arrow button and puts a reward's picture on it. Template assembles the nodes around
 * this component, SetItemImage fills the icon later, and a click on the button raises
 * OnArrowSelected.
 */
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.LevelMap;

/// <summary>An arrow button with the picture of an upcoming clothing reward.</summary>
public sealed class LevelMapArrow : Component
{
    private readonly InvokableEvent _onArrowSelected = new();
    private readonly Image _itemIcon = new() { KeepsAspect = true, Enabled = false };

    [Inject] private readonly Content _content = null!;

    public Event OnArrowSelected => _onArrowSelected;

    public RectNode Template() => new RectNode("Arrow", this, new Button(), new ButtonSound(), new Surface { Color = Look.Level, Radius = 56 },
        new RectNode("Ground", new Image { Color = Look.Panel, Radius = 44 }, new RectNode("Item", _itemIcon).Sized(140, 140)).Sized(168, 168).In(-52, 4),
        Icon.Template("right", Color.White, 84).In(90, 4)).Sized(304, 204);

    public async Task SetItemImage(BaseCustomizationItemConfig config)
    {
        // The icon stays disabled until its first sprite has loaded, so the arrow appears without
        // a picture while the load is pending.
        _itemIcon.Sprite = await _content.LoadAsync<Sprite>(config.PreviewSpriteReference);
        _itemIcon.Enabled = true;
    }

    protected override void OnStart() => Node.Get<Button>()!.Clicked += _onArrowSelected.Invoke;
}
