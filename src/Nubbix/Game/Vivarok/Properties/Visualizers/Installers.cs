/*
 * Registers the mood, satiety, energy and fly visualizers in a container, each through its own
 * installer. Only the flies need an argument: the template from which FliesVisualizer creates its
 * flies.
 */
namespace Nubbix.Game.Vivarok.Properties.Visualizers;

public static class MoodVisualizerInstaller
{
    public static void Install(Container container) => container.Single<MoodVisualizer>();
}

public static class SatietyVisualizerInstaller
{
    public static void Install(Container container) => container.Single<SatietyVisualizer>();
}

public static class EnergyVisualizerInstaller
{
    public static void Install(Container container) => container.Single<EnergyVisualizer>();
}

public static class FliesVisualizerInstaller
{
    public static void Install(Container container, Func<Node> flyTemplate) => container.Single<FliesVisualizer>(flyTemplate);
}
