using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Items;
using Nubbix.Game.MiniGames.StuffNinja.Slicing;
using Nubbix.Game.MiniGames.StuffNinja.Stages;
using Nubbix.UI.MiniGames;
using Nubbix.UI.MiniGames.StuffNinja;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Scene of the slicing game. The origin is at the screen's centre, and one world unit is 100 UI units.</summary>
public sealed class StuffNinjaScene() : MiniGameScene("stuffNinjaScoreParameters", "stuffninjaImpact")
{
    /// <summary>The camera's distance from the origin in world units. It looks slightly downwards.</summary>
    public const float Distance = 40;

    private const float PetSize = 0.56f;

    private static readonly Quaternion View = Light.Toward(new Vector3(0, -0.16f, -1));

    protected override void BuildGame(Scene scene)
    {
        var container = scene.Container;
        var camera = new Camera { IsOrthographic = true, Size = 6.4f, Near = 1, Far = 60, Background = Color.Hex("6E5FD0") };
        container.Value(camera);
        scene.Root.Add(new Node("Camera", camera) { Position = Vector3.Transform(new Vector3(0, 0, -Distance), View), Rotation = View });
        scene.Root.Add(new Node("Light", new Light { Reach = 6 }) { Position = new Vector3(0, -3.5f, 0), Rotation = Light.Toward(new Vector3(0.3f, -1.1f, -0.85f)) });

        container.Single<SpawningLayersProvider>();
        container.Single(inner => new StuffItemsPool(inner.Create<StuffItemCreator>(scene.Root)));
        container.Single<SpawningManager>();
        container.Single<ThrowStageStepExecutor>();
        container.Single<StagesManager>(StuffNinjaStages.All());
        container.Single<UserPointerManager>();
        container.Single<SlicingManager>();
        container.Single<CommonItemSlicer>();
        container.Single<DangerItemSlicer>();
        container.Single<SpecialItemSlicer>();
        container.Single<ComboEventQualifier>();
        container.Single<ScoresCollector>();
        container.Single<HitPointsManager>(container.TryResolve(typeof(int), HitPointsManager.InitialHitPointsId) is int points and not -1 ? points : HitPointsManager.MaxHitPoints);
        container.Single<AnalyticsManager>();
        container.AddGuide<TutorialManager>(scene.Root, idleSeconds: 0.6f);
        MiniGamesTutorialInstaller.Install<TutorialSlicingManager>(container, "tutorialSlicesCount");

        var intro = Intro.Template();
        container.Value(intro.Get<Intro>()!);
        container.Single<GameDirector>();
        container.Single<ScoreStages>("stuffNinjaStageScoreCount", 0.5);
        Overlay.Add(StuffNinjaUI.Template());
        var counter = Overlay.Get<MiniGameOverlay>()!;
        (counter.CountTime, counter.ScoreFormat) = (0.2f, "N0");
        // four digits must fit between the hit points and the exit button
        (counter.Score.Fits, counter.Score.Rect.SizeDelta) = (true, new Vector2(216, 130));
        scene.Root.Add(intro);
        scene.Root.Add(new Node("Sounds", new StuffNinjaSounds(), new PlayMusic("sounds/music/stuff-ninja")));
        scene.Root.Add(new Node("Dojo", new Dojo()) { Position = new Vector3(0, 0, -3) });
        scene.Root.Add(new Node("Master", new NinjaMaster()) { Position = new Vector3(-0.1f, -5.66f, 1), Scale = new Vector3(PetSize) });
    }
}
