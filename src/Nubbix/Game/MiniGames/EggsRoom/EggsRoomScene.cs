/*
 * Loads the egg room's main models and then builds its scene. Build creates the scenery first,
 * because the later steps use its camera and pet, and then registers the room's services in the
 * scene's container. The buttons, the music and the tutorial come on top of that.
 */
using Nubbix.Game.BackgroundMusic;
using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.MiniGames.EggsRoom.Taking;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;
using Nubbix.UI.EggRoom;

namespace Nubbix.Game.MiniGames.EggsRoom;

/// <summary>The scene in which the player opens eggs.</summary>
public sealed class EggsRoomScene : SceneTemplate
{
    public const string Name = "Eggs_room";

    /// <summary>
    /// Starts both loads at once; the task ends when both are done.
    /// </summary>
    public override Task Prepare(Content content) =>
        Task.WhenAll(content.LoadAsync<Model>(HomeStage.PetModel), content.LoadAsync<Model>(EggRoomStage.RoomModel));

    public override void Build(Scene scene)
    {
        var container = scene.Container;
        var stage = EggRoomStage.Build(scene.Root, container.Resolve<Content>());
        // The first Camera is the displacer, the second the component on its node, so this works
        // only after the stage is built.
        stage.Camera.Camera.Rise = container.Resolve<Places>().TabBarHeight;
        container.Value(stage);
        container.Value(stage.Camera.Camera);
        container.Single<EggRoomGameplayCameraManager>();
        container.Single<EggRoomAudioConfig>();
        container.Single<EggRoomFSMAnalyticsManager>();
        container.Single<LootBoxSpawner>();
        CustomizationManagerInstaller.Install(container, stage.Pet.Node.Get<VivarokView>()!);
        scene.Root.Add(EggRoomButtons.Template());
        scene.Root.Add(new Node("Music", new PlaceMusic("sounds/music/eggs")));
        container.Single<EggsRoomStateMachine>();
        // The tutorial manager takes the stage and the state machine in its constructor, and both
        // are registered by now.
        container.AddGuide<EggRoomTutorialManager>(scene.Root);
    }
}
