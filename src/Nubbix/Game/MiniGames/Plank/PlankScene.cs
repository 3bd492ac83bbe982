using System.Numerics;
using Nubbix.Effects.Fog;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Scene of the plank game: one tap starts a plank growing and another stops it, so that it reaches the next roof.</summary>
public sealed class PlankScene() : MiniGameScene("plankScoreParameters", "plankImpact")
{
    private static readonly Color Haze = Color.Hex("C8C3FA");

    /// <summary>The camera looks from the front and above, so that the characters walk towards it.</summary>
    private static readonly Quaternion CameraTurn = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(-45), float.DegreesToRadians(42), 0);

    protected override void BuildGame(Scene scene)
    {
        var container = scene.Container;
        container.Value(Overlay.Get<MiniGameOverlay>()!);
        container.Single<PlankSpawnLevelManager>();
        container.Single<PlankCompanionManager>();
        container.Single<PlankProgressManager>();
        container.Single<PlankScoreCalculator>();
        container.Single<BuildingsSpawner>();
        container.Single<StrapController>();
        container.Single<PlankGameplayManager>();
        container.Single<PlankAnimationManager>();
        container.Single<PressablePanel>();
        container.Single<MiniGamePlankStateMachine>();
        container.AddGuide<PlankTutorialManager>(scene.Root, idleSeconds: 0.4f);
        MiniGamesTutorialInstaller.Install<TutorialPlankEntersManager>(container, "tutorialPlankEntersCount");

        var view = View(container);
        scene.Root.Add(view);
        scene.Root.Add(new Node("Skyline", new Skyline(view)));
        Add(new Node("Sounds"), container.Create<PlankAudioManager>());
        Add(new Node("Peppy") { Scale = new Vector3(3.6f) }, new MainCharacterController());
        var ui = PlankUI.Template(container.Resolve<Content>(), container.Resolve<PlankAudioManager>());
        container.Value(ui.Get<PlankUI>()!);
        scene.Root.Add(ui);

        void Add<T>(Node node, T component) where T : Component
        {
            container.Value(component);
            node.Add(component);
            scene.Root.Add(node);
        }
    }

    /// <summary>Builds the camera rig. Its target is slightly below the screen's centre, which leaves room for the score.</summary>
    private static Node View(Container container)
    {
        var camera = new Camera { IsOrthographic = true, Size = 23, Background = Haze, Near = 1, Far = 160 };
        var (up, back) = (Vector3.Transform(Vector3.UnitY, CameraTurn), Vector3.Transform(-Vector3.UnitZ, CameraTurn));
        var controller = new CameraController(camera);
        container.Value(controller);
        return new Node("View", controller,
            new Node("Light", new Light { Reach = 24, Strength = 1.3f, Ambient = 0.62f }) { Rotation = Light.Toward(new Vector3(-0.4f, -1.1f, 0.8f)) },
            new Node("Camera", camera, new VerticalFog { Bottom = -24, Top = -3, Color = Haze }, new FogFilter { Start = 70, End = 125, Color = Haze })
            {
                Position = 4.6f * up + 60 * back, Rotation = CameraTurn,
            });
    }
}
