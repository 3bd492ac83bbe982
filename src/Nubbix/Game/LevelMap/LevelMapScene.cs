using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.LevelMap;

/// <summary>The 3D scene of the level map, rendered into the texture that the level map screen shows.</summary>
public sealed class LevelMapScene : SceneTemplate
{
    public const string Name = "LevelMap";

    public override Task Prepare(Content content) => Task.WhenAll(Land.Models.Append(HomeStage.PetModel).Select(content.LoadAsync<Model>));

    public override void Build(Scene scene)
    {
        var (container, content) = (scene.Container, scene.Container.Resolve<Content>());
        var camera = LevelMapCameraController.Create(scene.Root, container.Resolve<RenderTexture>());
        var pet = scene.Root.Add(PeppyController.Template(content, camera));
        container.Value(camera);
        container.Value(Land.Create(scene.Root, content));
        container.Single<RewardsRewardsConfigProvider>();
        container.Single<RewardRewardSpriteLoader>();
        container.Single<LevelMapFlowState>();
        container.Value<IPeppyController>(pet.Get<PeppyController>()!);
        container.Single<LevelMapFlowStarter>();
        container.Single<LevelMapSelector>();
        CustomizationManagerInstaller.Install(container, pet.Get<VivarokView>()!);
    }
}
