using System.Numerics;
using Nubbix.UI.Adverts;
using Nubbix.UI.Customization;
using Nubbix.UI.Tabs;

namespace Nubbix.UI.EggRoom;

/// <summary>Builds the canvas with the egg room's buttons.</summary>
public static class EggRoomButtons
{
    public static RectNode Template() => new("Egg room", new Canvas { Order = CanvasOrder.Buttons },
        new RectNode("Upper buttons", new BannerOffsetProvider(),
            new EggsCloseButton().Template(Place(RoundButton.Template("Close", "close", new BackButton()), 1, 1, -58, -74)),
            new EggsOfferButton().Template(),
            new EggsCustomizationButton().Template(Place(LooksButton.Template(), 1, 1, -72, -200)),
            new EggsShopButton().Template()).Stretch(),
        new RectNode("Lower buttons", new TabBarOffsetProvider(),
            new EggsOpenAllButton().Template(Place(TextButton.Template("Open all", "eggs/open-all", Look.Level), 0.5f, 0, 0, 84)),
            new EggsSkipButton().Template(Place(Skip(), 0.5f, 0, 0, 84))));

    internal static RectNode Place(RectNode node, float anchorX, float anchorY, float x, float y)
    {
        (node.Anchor, node.AnchoredPosition) = (new Vector2(anchorX, anchorY), new Vector2(x, y));
        return node;
    }

    private static RectNode Skip()
    {
        var icon = Icon.Template("skip", Look.Ink, 44);
        icon.AnchoredPosition = new Vector2(62, 0);
        var text = Caption.Template("eggs/skip", new Label { Size = 36, Color = Look.Ink });
        text.AnchoredPosition = new Vector2(-26, 0);
        return new RectNode("Skip", new Surface { Color = Look.Panel, Lip = Look.PanelLip }, new Button(), new ButtonSound(), text, icon) { SizeDelta = new Vector2(204, 92) };
    }
}
