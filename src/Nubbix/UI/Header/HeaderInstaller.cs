using System.Numerics;
using Nubbix.UI.Shop;
using Nubbix.UI.Tasks;

namespace Nubbix.UI;

public static class HeaderInstaller
{
    /// <summary>Vertical centre of the header's elements relative to the header's top edge, in UI units.</summary>
    public const float Line = -74;

    private const float BarHeight = 148;

    /// <summary>Builds the header and binds it. The caller adds the node to the canvas.</summary>
    public static RectNode Install(Container container)
    {
        var (experience, lootBoxes, properties) = (new ExperienceBar(), new LootBoxAmountPanel(), new PropertiesPanel());
        var tasks = new GameTasksButton();
        container.Value(tasks);
        var (settings, close) = (new FadingButton(), new FadingButton());
        var bar = new RectNode("Bar",
            new RectNode("Properties", properties, properties.Group, new Clip(), properties.HorizontalLayoutRectTransform)
                { Anchor = Vector2.UnitY, Pivot = new(0, 0.5f), AnchoredPosition = new(170, Line), SizeDelta = new(406, BarHeight) },
            Place(lootBoxes.Template(new Button(), new ButtonSound(), new ShopButton(RandomEgg.SectionId)), 0.5f, -8),
            Place(experience.Template(tasks.Template(new Vector2(136, 0))), 0, 88),
            Place(RoundButton.Template("Settings", "menu", settings, new CanvasGroup(), new SettingsAdsOfferButton()), 1, -58),
            Place(RoundButton.Template("Close", "close", close, new CanvasGroup(), new BackButton()), 1, -58))
            { AnchorMin = Vector2.UnitY, AnchorMax = Vector2.One, Pivot = new(0.5f, 1), SizeDelta = new(0, BarHeight) };

        var header = new Header
        {
            Bar = bar, SettingsButton = settings, CloseButton = close,
            ExperienceBar = experience, LootBoxAmountPanel = lootBoxes, PropertiesPanel = properties, TasksButton = tasks,
        };
        container.Value(header);
        return new RectNode("Header", header, bar).Stretch();
    }

    private static RectNode Place(RectNode element, float anchor, float x)
    {
        element.Anchor = new Vector2(anchor, 1);
        element.AnchoredPosition = new Vector2(x, Line);
        return element;
    }
}
