/*
 * Composes the home scene: it builds the stage, registers the shared objects and runs the
 * installers for the pet, its needs, sounds, care activities and tutorials. Build resolves
 * Content, creates the HomeStage and hands its parts to the private Install methods, which share
 * nothing but the container, the scene and the stage. The bathroom scenes name this scene as their
 * parent and use the Bathroom registered here.
 */
using Nubbix.Effects.VHS;
using Nubbix.Game.BackgroundMusic;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Mechanics.Cleaning;
using Nubbix.Game.Mechanics.Squishing;
using Nubbix.Game.Mechanics.Squishing.Manual;
using Nubbix.Game.Mechanics.Squishing.Sound;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.NewAnimations;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.UserTarget;
using Nubbix.Game.Vivarok.Audio.Phrases;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;

namespace Nubbix.Game.Vivarok;

/// <summary>The home scene. Install order matters: first the services that wait for VivarokInstanceReady, then the pet, then those that need its state machine.</summary>
public sealed class HomeScene : SceneTemplate
{
    /// <summary>
    /// Differs from the class name, and BathroomScene refers to it as its parent, so use the
    /// constant and not a literal.
    /// </summary>
    public const string Name = "NewVivarok";

    private const float GazeSpeed = 9;

    /// <summary>
    /// Loads the two large models that HomeStage.Build needs at once; food, effect and dirt models
    /// are loaded when they are first built.
    /// </summary>
    public override Task Prepare(Content content) =>
        Task.WhenAll(content.LoadAsync<Model>(HomeStage.PetModel), content.LoadAsync<Model>(HomeStage.RoomModel));

    public override void Build(Scene scene)
    {
        var container = scene.Container;
        var content = container.Resolve<Content>();
        var stage = HomeStage.Build(scene.Root, content);
        // Both installers get the orthographic parent camera, which carries the room camera as its
        // child.
        GameplayCameraInstaller.Install(container, stage.Camera);
        VHSPostRendererInstaller.Install(container, stage.Camera);
        HomeInstaller.InstallInterface(container, scene.Root);
        // The component that BathroomScene adds to its scenes has this object injected and calls
        // Enter and Leave on it. It gets the RoomFade that already sits on the room camera, so
        // room changes dissolve in the picture the player sees.
        container.Value(scene.Root.Add(new Bathroom(stage.Room, stage.RoomFade)));

        InstallBeforePet(container, content, stage);
        VivarokInstaller.Install(container, stage.Pet, stage.Light);
        CustomizationManagerInstaller.Install(container, stage.Pet);
        new SquishingInstaller().Install(container, stage.Pet);
        InstallAfterPet(container, stage);
        InstallSounds(scene, content);
        InstallCare(scene);
    }

    /// <summary>
    /// Registers what must be in place before the pet is installed. Dirt and flies are passed as
    /// factories, so their nodes are built on demand, while the food reactions load their audio
    /// clips during this call.
    /// </summary>
    private static void InstallBeforePet(Container container, Content content, HomeStage stage)
    {
        InitialPropertiesImpactApplierInstaller.Install(container);
        // This is the node that HomeStage assigned to the pet as its GazeTarget, so moving it
        // moves the pet's gaze; another node would have no effect on the eyes.
        UserTargetInstaller.Install(container, stage.GazeTarget, GazeSpeed);
        MoodVisualizerInstaller.Install(container);
        SatietyVisualizerInstaller.Install(container);
        EnergyVisualizerInstaller.Install(container);
        DirtVisualizerInstaller.Install(container, HomeStage.Dirt(content));
        DirtTextureVisualizerInstaller.Install(container, GrimeMasks.Create(3));
        FliesVisualizerInstaller.Install(container, () => HomeStage.Fly(content));
        FoodReactionConfigsSetInstaller.Install(container, FoodReactions.Create(content));
    }

    /// <summary>
    /// Runs after the pet's installers. CleanReaction, for one, takes the VivarokInstance and reads
    /// its View when shown.
    /// </summary>
    private static void InstallAfterPet(Container container, HomeStage stage)
    {
        new ManualSquishingInstaller().Install(container, stage.Pet);
        container.Single<SquishingUserTargetManager>();
        container.Single<SleepGuard>();
        container.Single<PointerGaze>();
        container.Single<Meals>();
        container.Single<CleanReaction>();
        NewAnimationsInstaller.Install(container, StaticStateConfig.Home);
        PropertyChangeXPManagerInstaller.Install(container);
    }

    /// <summary>
    /// Builds the audio sources first and then gives each group to one manager, so that squishing,
    /// after-food, dressing and eating sounds don't share a source.
    /// </summary>
    private static void InstallSounds(Scene scene, Content content)
    {
        var (container, sounds) = (scene.Container, HomeSounds.Build(scene.Root, content));
        SquishingSoundInstaller.Install(container, scene.Root.Add(new Node("Squishing sounds")), new SquishingSoundConfig());
        BasePhrasesPullByProcInstaller.Install<SquishingPhrasesManager>(container, 0.5f, sounds.Squish);
        BasePhrasesPullByProcInstaller.Install<AfterFeedingPhrasesManager>(container, 0.6f, sounds.AfterFood);
        BasePhrasesPullByProcInstaller.Install<CustomizationPhrasesManager>(container, 0.6f, sounds.Dress);
        FeedingPhrasesManagerInstaller.Install(container, sounds.Eating);
        // The Music source is the only one that HomeSounds puts on the music bus. The three day
        // tracks are passed as a list, and the sleep track separately.
        BackgroundMusicInstaller.Install(container, sounds.Music, ["sounds/music/day-1", "sounds/music/day-2", "sounds/music/day-3"], "sounds/music/sleep");
    }

    /// <summary>
    /// Connects the care activities to their scenes and then adds the tutorials, some of them only
    /// under a condition.
    /// </summary>
    private static void InstallCare(Scene scene)
    {
        var container = scene.Container;
        // Each context type is paired with the name of the scene for it. HygieneScene is a
        // BathroomScene and so has this scene as its parent; a new kind of care needs its own pair
        // here.
        GameContextsLoaderInstaller.Install(container, new GameContextsConfig(
            (ContextType.Hygiene, HygieneScene.Name), (ContextType.Washing, WashingScene.Name), (ContextType.Cleaning, CleaningScene.Name)));
        container.Value(ContextControlSystemSettings.Home);
        ContextControlSystemInstaller.Install(container);
        MoodActivationListenerInstaller.Install(container);
        SatietyActivationListenerInstaller.Install(container);
        container.AddLesson<SquishingTutorialManager>(TutorialStep.Squishing, scene.Root, idleSeconds: 2);
        container.AddLesson<GameTasksButtonTutorialManager>(TutorialStep.RewardsOpening, scene.Root, priority: PromptPriority.Hint);
        // The side panel is resolved only when the remote flag is on, so with the flag off this
        // lesson doesn't need it.
        if (container.Resolve<IRemoteConfigService>().GetValue("showSidePanelTutorial").BoolValue)
            container.AddLesson<SidePanelTutorialManager>(TutorialStep.SidePanelExpand, scene.Root, priority: PromptPriority.Hint, arguments: [container.Resolve<SideButtonsPanel>().ExpandButton]);
        var tutorial = container.Resolve<ITutorialService>();
        // The guide is left out only when both the energy step and the game flow tutorial are
        // complete. A player who has finished just one of them still gets it.
        if (!tutorial.IsStepCompleted(TutorialStep.EnergyContext) || !tutorial.IsGameFlowTutorialCompleted())
            container.AddGuide<BaseContextTutorialManager>(scene.Root, priority: PromptPriority.Wish);
    }
}
