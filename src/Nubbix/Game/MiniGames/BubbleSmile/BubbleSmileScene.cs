using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;
using Nubbix.Game.MiniGames.BubbleSmile.Controls;
using Nubbix.Game.Vivarok.Home;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>Scene of the bubble game: the player pops groups of equal bubbles until the time runs out.</summary>
public sealed class BubbleSmileScene() : MiniGameScene("bubbleSmileScoreParameters", "bubbleSmileImpact")
{
    public override Task Prepare(Content content) => content.LoadAsync<Model>(HomeStage.PetModel);

    protected override void BuildGame(Scene scene)
    {
        var container = scene.Container;
        var effects = new PopEffects();
        container.Value(effects);
        container.Single<Level>();
        AddControl(container, container.Resolve<BubbleGameConfig>().ControlType);
        container.Single<TimerManager>();
        container.Single<MatchScoresCollector>();
        container.Single<BubbleSmileAnalyticsManager>();
        container.Single<GameDirector>();
        container.Single<ScoreStages>("bubbleSmileStageScoreCount", 0.5);
        container.AddGuide<BubbleSmileTutorial>(scene.Root);

        // one world unit is 100 UI units, so that the bath lines up with the board, which is drawn in the UI
        var camera = new Camera { IsOrthographic = true, Size = 6.4f, Far = 60, Background = Color.Hex("D8F6F4") };
        scene.Root.Add(new Node("Camera", camera) { Position = new Vector3(0, 0, 30), Angles = new Vector3(0, 180, 0) });
        scene.Root.Add(new Node("Sounds", new BubbleSmileAudioManager(), new PlayMusic("sounds/music/bubble-smile")));
        Bathroom.BuildScenery(scene.Root, container.Resolve<Content>(), camera);
        scene.Root.Add(new RectNode("Board", [new Canvas { Order = CanvasOrder.Board }, new LevelView(), .. effects.Nodes]));
        Overlay.Add(TimerProgressBar.Template());
        Overlay.Get<MiniGameOverlay>()!.CountTime = 0.3f;
        // the score stands between the timer bar and the exit button
        ((RectNode)Overlay.Find("Score")!).AnchoredPosition = new Vector2(100, -80);
    }

    private static void AddControl(Container container, ControlType type)
    {
        switch (type)
        {
            case ControlType.QueueGeneration:
                container.Single<QueueGenerationControl>();
                break;
            case ControlType.GroupsSelection:
                container.Single<GroupsSelectionControl>();
                break;
            case ControlType.Match3:
                container.Single<Match3Control>();
                break;
            case ControlType.SingleTap:
                container.Single<SingleTapControl>();
                break;
            case ControlType.GroupTap:
                container.Single<GroupTapControl>();
                break;
            default:
                // the board fills but takes no input
                return;
        }
        container.Single<BoardPointer>();
    }
}
