using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Services.StartScreens;
using Nubbix.UI.Tabs;

namespace Nubbix.App;

/// <summary>The first scene, which stays for good: the services of the whole game, and the interface above every other scene.</summary>
public sealed class AppScene : SceneTemplate
{
    /// <summary>For whoever knows the game, as those who build and test it do.</summary>
    public bool StartsAfterLessons { get; init; }

    /// <summary>Whether advertisements come between rooms. Nobody is paid for them, so players have none.</summary>
    public bool HasAdverts { get; init; }

    /// <summary>Whether the ways to the game's places are tabs along the lower edge, rather than a panel beside the pet.</summary>
    public bool HasTabs { get; init; }

    public override void Build(Scene scene)
    {
        var container = scene.Container;
        RootCanvas.Build(container, scene.Root);
        ServicesInstaller.Install(container);
        GameServicesInstaller.Install(container);
        AppEntryPointInstaller.Install(container);
        if (HasTabs)
            TabBarInstaller.Install(container);
        if (HasAdverts)
            container.Resolve<RemoteConfigDefaults>().TurnAdvertsOn();
        if (!StartsAfterLessons)
            return;
        var defaults = container.Resolve<RemoteConfigDefaults>().GetDefaults();
        defaults["skipTutorial"] = true;
        container.Value(true, StartScreensOrderingService.SkipsFirstVisitId);
        // who knows the game finds the switch for the pet's ears himself
        defaults["recordAndSpeechPermissionRequests"] = 0;
    }
}
