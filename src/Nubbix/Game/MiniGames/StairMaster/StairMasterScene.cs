using System.Numerics;
using Nubbix.Effects.Fog;
using Nubbix.Effects.SpeedLine;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Scene of the stair game: the pet hops up endless stairs and avoids obstacles.</summary>
public sealed class StairMasterScene() : MiniGameScene("stairMasterScoreParameters", "stairmasterImpact")
{
    protected override void BuildGame(Scene scene)
    {
        var container = scene.Container;
        var camera = new Camera { FieldOfView = 38, Near = 1, Far = 80 };
        var (fog, lines) = (new FogFilter { Start = 19, End = 55 }, new SpeedLineFilter());
        container.Value(camera);
        container.Value(fog);
        container.Value(lines);
        container.Value(Overlay.Get<MiniGameOverlay>()!);

        container.Single<StairsMover>();
        container.Single<StairsEnvironment>();
        container.Single<StairEffectManager>();
        container.Single<StairMasterProgressManager>();
        container.Single<StairMasterBallControllerProvider>();
        container.Single<StairSpawner>();
        container.Value(new StairMasterAudioManager());
        var ui = StairMasterUI.Template();
        container.Value(ui.Get<StairMasterUI>()!);
        container.Single<Landings>();
        container.Single<StairMasterStartGameProvider>();
        container.Single<StairMasterRespawnHandler>();
        container.AddGuide<StairMasterTutorial>(scene.Root, idleSeconds: 1);
        MiniGamesTutorialInstaller.Install<TutorialStairsManager>(container, "tutorialStairsCount");

        scene.Root.Add(new Node("Sounds", container.Resolve<StairMasterAudioManager>(), new PlayMusic("sounds/music/stair-master", volume: 0.16f)));
        scene.Root.Add(new Node("Camera", camera, fog, lines, container.Create<StairMasterCameraAdjuster>())
            { Position = new Vector3(Stair.Middle, 6.3f, -12.3f), Angles = new Vector3(12.3f, 0, 0) });
        scene.Root.Add(new Node("Light", new Light { Reach = 10 }) { Position = new Vector3(Stair.Middle, 2, 5), Rotation = Light.Toward(new Vector3(-0.45f, -1, 0.6f)) });
        scene.Root.Add(new Node("Clouds", container.Create<Clouds>()));
        scene.Root.Add(ui);

        var rainbow = container.Resolve<Content>().Load<Model>("models/sky/rainbow").Build("Rainbow", castsShadow: false);
        (rainbow.Position, rainbow.Scale, rainbow.Angles) = (new Vector3(Stair.Middle, 3.2f, 21), new Vector3(1.25f), new Vector3(0, 180, 0));
        scene.Root.Add(rainbow);
    }
}
