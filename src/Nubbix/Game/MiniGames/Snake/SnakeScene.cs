using System.Numerics;
using Nubbix.Game.Friends;
using Nubbix.Game.MiniGames.Snake.Rules;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Scene of the snake game: a line of friends walks over a picnic quilt and collects boxes with more friends.</summary>
public sealed class SnakeScene() : MiniGameScene("snakeScoreParameters", "snakeImpact")
{
    /// <summary>The camera is steep enough that friends in a line don't hide each other's faces.</summary>
    private static readonly Quaternion CameraTurn = Light.Toward(new Vector3(0, -0.84f, 0.54f));

    private static IEnumerable<string> Friends => Characters.All.Select(character => $"models/cast/{character.Name}");

    public override Task Prepare(Content content) => Task.WhenAll(Friends.Append(HomeStage.PetModel).Select(model => content.LoadAsync<Model>(model)));

    protected override void BuildGame(Scene scene)
    {
        var container = scene.Container;
        var content = container.Resolve<Content>();
        // preload all friends, so that none has to be read from disk during the round
        foreach (var friend in Friends)
            content.Load<Model>(friend);
        BuildPicnic(scene, content);

        container.Single<SnakeManager>();
        container.Single<ScoreStages>("snakeStageScoreCount", 0.4);
        var field = scene.Root.Add(new Node("Field")).Add(container.Create<Field>());
        container.Value(field);
        container.Value(field.Node.Add(new Node("Box")).Add(new Box()));
        container.Value(scene.Root.Add(new Node("Sounds", new PlayMusic("sounds/music/snake", volume: 0.15f, startsOver: true))).Add(container.Create<SnakeAudioManager>()));
        container.Value(scene.Root.Add(SnakeUI.Template()).Get<SnakeUI>()!);

        container.Single<SnakeSegmentsManager>();
        container.Single<BoxSpawner>();
        container.Single<SnakePathfinding>();
        container.Single<CellSelectInputHandler>();
        container.Single<TutorialUpdateHandler>();
        container.Single<SelfCollisionUpdateHandler>();
        container.Single<GrowUpdateHandler>();
        container.Single<MoveUpdateHandler>();
        container.Single<FieldStateUpdater>();
        container.Single<SnakeStartupManager>();
        container.Single<SnakeRespawnManager>();
        container.AddGuide<SnakeTutorialManager>(scene.Root, idleSeconds: 1);
        MiniGamesTutorialInstaller.Install<TutorialSnakeScoreManager>(container, "tutorialSnakeScore");
    }

    /// <summary>Builds the camera, the light, the meadow and the watching pet.</summary>
    private static void BuildPicnic(Scene scene, Content content)
    {
        var container = scene.Container;
        var camera = new Camera { FieldOfView = 15.75f, Near = 30, Far = 120, Background = Color.Hex("8FD66A") };
        container.Value(camera);
        scene.Root.Add(new Node("Camera", camera) { Position = new Vector3(0, 0, 0.85f) - Vector3.Transform(Vector3.UnitZ, CameraTurn) * 60, Rotation = CameraTurn });
        scene.Root.Add(new Node("Light", new Light { Reach = 13 }) { Rotation = Light.Toward(new Vector3(-0.45f, -0.9f, 0.75f)) });
        scene.Root.Add(Picnic.Build(content));
        var pet = scene.Root.Add(Onlooker.Template(content, camera, gazeDistance: 50));
        // small enough to leave room for a tall hat
        (pet.Position, pet.Angles, pet.Scale) = (new Vector3(-2.5f, -0.2f, 8.55f), new Vector3(-26, 172, 0), new Vector3(0.26f));
        container.Value(pet.Get<Onlooker>()!);
        CustomizationManagerInstaller.Install(container, pet.Get<VivarokView>()!);
    }
}
