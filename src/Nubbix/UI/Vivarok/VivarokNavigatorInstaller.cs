namespace Nubbix.UI.Vivarok;

/// The care screens over the pet, below the interface of the whole game.
public static class VivarokNavigatorInstaller
{
    private const int Order = 10;

    public static void Install(Container container, Node parent)
    {
        var screens = new RectNode("Screens", new VivarokNavigatorBottomPanelOffset());
        parent.Add(new RectNode("Care", new Canvas { Order = Order }, screens, BottomPanelInstaller.Install(container)));
        StackNavigatorInstaller.Install(container, NavigatorId.Vivarok, screens, Templates);
    }

    private static ScreenTemplates Templates => new ScreenTemplates()
        .Add<MoodScreen>(() => Screen("Mood", new MoodScreen()))
        .Add<SatietyScreen>(SatietyScreen.Template)
        .Add<EnergyScreen>(() => Screen("Energy", new EnergyScreen()));

    private static RectNode Screen(string name, FadingStackScreen screen)
    {
        var node = new RectNode(name, screen, new CanvasGroup());
        node.Stretch();
        return node;
    }
}
