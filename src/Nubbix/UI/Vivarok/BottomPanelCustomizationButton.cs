/*
 * Builds the wardrobe entry of the bottom panel and keeps it hidden until the main tutorial is
 * completed. This component just switches the node on or off; BottomPanel counts its active
 * entries, so the panel widens when this one appears.
 */
using System.Numerics;
using Nubbix.Game.Services.Tutorial;
using Nubbix.UI.Customization;

namespace Nubbix.UI.Vivarok;

/// <summary>The bottom panel's wardrobe button, shown after the main tutorial.</summary>
public sealed class BottomPanelCustomizationButton : Component
{
    [Inject] private readonly ITutorialService _tutorialService = null!;
    [Inject] private readonly SignalBus _signalBus = null!;

    public static RectNode Template(Vector2 size)
    {
        // The hat and caption use the same offsets as the gauges in BottomPanel.Entry; change them
        // together, or the row loses its alignment.
        var hat = Icon.Template("hat", Look.Level, 60);
        (hat.Anchor, hat.AnchoredPosition) = (new Vector2(0.5f, 1), new Vector2(0, -40));
        var caption = Caption.Template("wardrobe/dress", new Label { Size = 25, Color = Look.Ink });
        (caption.Anchor, caption.AnchoredPosition, caption.SizeDelta) = (new Vector2(0.5f, 0), new Vector2(0, 17), new Vector2(size.X, 30));
        return new RectNode("Wardrobe", new Button(), new ButtonSound(), new LooksButton(), new BottomPanelCustomizationButton(), hat, caption) { SizeDelta = size };
    }

    protected override void OnWake()
    {
        // Covers a tutorial that ends while the panel exists; the check below covers one that
        // ended earlier.
        _signalBus.Subscribe<GameFlowTutorialCompleted>(() => Node.IsActive = true, Lifetime);
        Node.IsActive = _tutorialService.IsGameFlowTutorialCompleted();
    }
}
