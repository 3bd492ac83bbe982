/*
 * Extends the bathroom scene with the tweezers and the services that run the dirt-pulling game.
 * CleaningStateMachine alternates between choosing a spot and pulling it, and its events drive the
 * pet's gaze, the cleaning property and the return after the last spot. These services share one
 * tool controller and one DirtPickerProcessor through the scene's container.
 */
using System.Numerics;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>The scene in which the player pulls dirt off the pet with tweezers.</summary>
public sealed class CleaningScene() : BathroomScene(TweezersModel)
{
    public const string Name = "Cleaning";

    /// <summary>Collider layer of the dirt spots and the tweezers.</summary>
    public const string DirtLayer = "Dirt";

    private const string TweezersModel = "models/props/tweezers";

    protected override void Furnish(Scene scene, Content content)
    {
        var model = content.Load<Model>(TweezersModel).Build("Tweezers", castsShadow: false);
        var tool = new CleaningToolController(model);
        // The collider must sit on the controller's own node, because DirtyMoveState gets it from
        // there to check that a press is on the tweezers.
        scene.Root.Add(new Node("Tool", tool, model, new Collider(Form.Box(new Vector3(2, 5.4f, 1), new Vector3(0, 2, 0))) { Layer = DirtLayer })).Layer = HomeStage.PetLayer;

        var container = scene.Container;
        container.Value(tool);
        container.Single<DirtPickerProcessor>();
        container.Single<CleaningStateMachine>();
        container.Single<CleaningUserTargetManager>();
        container.Single<CleaningPropertiesImpactManager>();
        container.Single<CleaningFinishingTracker>();
        container.Single<XPPause>();
        var isAutoClick = container.Resolve<IRemoteConfigService>().GetValue("isCleaningAutoClick").BoolValue;
        container.AddLesson<CleaningTutorialManager>(TutorialStep.Cleaning, scene.Root, idleSeconds: isAutoClick ? 1.3f : 0.8f);
    }
}
