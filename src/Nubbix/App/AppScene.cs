using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Services.StartScreens;
using Nubbix.UI.Tabs;

namespace Nubbix.App;

/// <summary>The first scene, never unloaded: it holds the global services and the UI that is drawn above every other scene.</summary>
public sealed class AppScene : SceneTemplate
{
    /// <summary>Skips the tutorial, for development and tests.</summary>
    public bool StartsAfterLessons { get; init; }

    /// <summary>Enables interstitial ads between screens, and offers that open by themselves. Off by default, because the built-in ads earn no money.</summary>
    public bool HasAdverts { get; init; }

    /// <summary>Navigates with a bottom tab bar instead of the side panel.</summary>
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
        // skip the prompt for microphone permission too; the player can turn the microphone on in the settings
        defaults["recordAndSpeechPermissionRequests"] = 0;
    }
}
