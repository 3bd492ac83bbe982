/*
 * Builds the care layer under the given parent and sets up its navigator. Install adds the texts,
 * creates the context arrows, the screens node and the bottom panel, and then installs the Vivarok
 * navigator on the screens node with one template per care screen.
 */
namespace Nubbix.UI.Vivarok;

/// <summary>The care screens over the pet, below the interface of the whole game.</summary>
public static class VivarokNavigatorInstaller
{
    private const int Order = 10;

    public static void Install(Container container, Node parent)
    {
        container.AddTexts(("mood/squish", "Squish"), ("energy/skip", "Skip {minutes} min"), ("food/empty", "All eaten up!"), ("food/box", "Open a food box"));
        var screens = new RectNode("Screens", new VivarokNavigatorBottomPanelOffset());
        var arrows = ContextSwitchPanel.Template();
        // Registered by type because SquishingScreen injects the panel to hide and show the
        // arrows.
        container.Value(arrows.Get<ContextSwitchPanel>()!);
        parent.Add(new RectNode("Care", new Canvas { Order = Order }, arrows, screens, BottomPanelInstaller.Install(container)));
        StackNavigatorInstaller.Install(container, NavigatorId.Vivarok, screens, Templates);
    }

    private static ScreenTemplates Templates => new ScreenTemplates()
        .Add<MoodScreen>(MoodScreen.Template)
        .Add<SquishingScreen>(SquishingScreen.Template)
        .Add<SatietyScreen>(SatietyScreen.Template)
        .Add<EnergyScreen>(EnergyScreenTemplate.Build);
}
