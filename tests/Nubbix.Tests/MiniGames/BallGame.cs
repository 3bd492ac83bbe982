/*
 * Builds a playable ball game from a scene, its rules and a tutorial. BallScene puts the camera,
 * progress bar and ball into the scene's container, from which BallGame gets them through its
 * constructor. A tap that hits the ball throws it up and scores, Tick ends the round once it has
 * dropped too far, and Respawn puts it back. BallLesson listens to the same score.
 */
using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Services.Input;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.MiniGames;

/// <summary>The smallest mini game: keep a ball in the air by tapping it. Each tap is a point, and every tenth ends a stage.</summary>
internal sealed class BallScene() : MiniGameScene("snakeScoreParameters", "snakeImpact")
{
    protected override void BuildGame(Scene scene)
    {
        var camera = new Camera { IsOrthographic = true, Background = Look.Water };
        scene.Root.Add(new Node("Camera", camera) { Position = new Vector3(0, 0, -20) });
        scene.Container.Value(camera);
        scene.Root.Add(new Node("Light", new Light()) { Rotation = Quaternion.CreateFromYawPitchRoll(0.4f, 0.8f, 0) });

        var ball = new Body(Form.Ball(1)) { IsHeld = true };
        var content = scene.Container.Resolve<Content>();
        scene.Root.Add(new Node("Ball", ball, content.Load<Model>("models/foods/apple").Build()));
        var stage = Overlay.Add(MinigameProgressBar.Template(BallGame.Stage));
        scene.Container.Value(stage.Get<MinigameProgressBar>()!);
        scene.Container.Value(ball);
        scene.Container.Single<BallGame>();
        MiniGamesTutorialInstaller.Install<BallLesson>(scene.Container, "tutorialSnakeScore");
    }
}

internal sealed class BallGame(
    Body ball, Camera camera, IInputService input, IMiniGameManager game, IMiniGameProgressManager progress, IMiniGameModalProcessor results,
    MiniGameImpactAccumulator impact, MinigameProgressBar stage, IMiniGamesEventsProvider phases, Lifetime life) : IInitializable, ITickable, IRespawnHandler
{
    public const int Stage = 10;

    public void Initialize()
    {
        phases.AddHandler(this);
        input.PointerDown.AddListener(Tap, life);
    }

    /// <summary>Resets the ball and holds it until the next tap.</summary>
    public Task Respawn()
    {
        (ball.IsHeld, ball.Node.Position) = (true, Vector3.Zero);
        return Task.CompletedTask;
    }

    public void Tick()
    {
        // The ball rests at height 0, so a missed one falls 8 units below its start before the
        // round ends.
        if (ball.Node.Position.Y < -8)
            game.GameOver();
    }

    private void Tap(InputPointer pointer)
    {
        // Cast gives null when the ray misses the ball, so such a tap neither starts the game nor
        // scores.
        if (game.IsPaused || ball.Cast(camera.ScreenRay(pointer.Position)) is null)
            return;
        game.StartGame();
        ball.IsHeld = false;
        // The velocity is replaced, not added to, so each hit throws equally hard however fast the
        // ball was falling.
        ball.Velocity = new Vector3(0, 6, 0);
        stage.TryAddScore();
        impact.TriggerPositiveAction();
        // AddScore's result decides: 10, 20 or 30 raises the reward screen, 11 doesn't.
        if (progress.AddScore(1) % Stage == 0)
            results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
    }
}

/// <summary>The ball game's tutorial: it ends the round when the score reaches "count".</summary>
internal sealed class BallLesson : TutorialManagerBase
{
    public BallLesson(int count, MiniGameModalProcessor modals, IMiniGameProgressManager progress) : base(modals) =>
        progress.OnScoreChange.AddListener(score =>
        {
            if (score >= count)
                ShowRewardScreen();
        });
}
