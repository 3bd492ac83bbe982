/*
 * Opens the garden by building its objects and then registering them for the code that runs them.
 * Prepare loads the models. Build creates a GardenStage and puts its camera, pots, tools and pet
 * into the scene's container, where classes such as GardenGamePlayManager take them as constructor
 * parameters.
 */
using Nubbix.Game.BackgroundMusic;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Analytics;
using Nubbix.UI.Garden;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>The garden scene. Its plants keep growing while it is closed.</summary>
public sealed class GardenScene : SceneTemplate
{
    public const string Name = "Garden";

    public override Task Prepare(Content content) => Task.WhenAll(GardenStage.Models.Select(content.LoadAsync<Model>));

    public override void Build(Scene scene)
    {
        var container = scene.Container;
        container.Resolve<IAnalyticsService>().TrackEvent("garden", "open");
        var stage = new GardenStage(scene.Root, container.Resolve<Content>(), container.Resolve<IGardenToolService>(), container.Resolve<Places>().TabBarHeight);
        scene.Root.Add(new Node("Music", new PlaceMusic("sounds/music/garden")));
        // The pots already exist here, but the GardenTuning and GardenAudioManager that they have
        // injected are registered only below, so GardenStage must not plant, water or restore a
        // pot while it builds.
        container.Value(stage.Camera);
        container.Value(stage.Plants);
        container.Value(stage.Tools);
        container.Value(stage.Pet);
        container.Single<GardenGameplayCameraManager>();
        container.Single<GardenTuning>();
        container.Single<GardenAudioManager>();
        container.Single<GardenRewardManager>();
        container.Single<ToolsDragAndDropController>();
        container.Single<GardenGamePlayManager>();
        container.Single<GardenCareTaker>();
        CustomizationManagerInstaller.Install(container, stage.Pet.Node.Get<VivarokView>()!);
        container.AddLesson<GardenTutorialManager>(TutorialStep.GardenTutorial, scene.Root, idleSeconds: 0.5f);
    }
}
