using System.Runtime.CompilerServices;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Network;
using Nubbix.Game.Services.MiniGames;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.MiniGames;

public sealed class PhaseTests
{
    private static readonly int Calls = RandomRun.IsLong ? 10_000 : 2000;

    /// <summary>The phases that may follow each phase. After Restart or Quit only a new scene may begin.</summary>
    private static readonly Dictionary<string, string[]> Next = new()
    {
        ["Begin"] = ["StartGame", "Restart", "Quit"],
        ["StartGame"] = ["Pause", "GameOver", "Restart", "Quit"],
        ["Pause"] = ["Resume", "Restart", "Quit"],
        ["Resume"] = ["Pause", "GameOver", "Restart", "Quit"],
        ["GameOver"] = ["Respawn", "Restart", "Quit"],
        ["Respawn"] = ["Pause", "GameOver", "Restart", "Quit"],
        ["Restart"] = ["Begin"],
        ["Quit"] = ["Begin"],
    };

    [Fact]
    public void Phases_keep_a_valid_order_under_random_calls()
    {
        var seed = RandomRun.Seed;
        var random = new Random(seed);
        var phases = new List<string>();
        using var arcade = new Arcade(change: container => container.AddMiniGame(MiniGameType.Snake, "Phases", () => new RecordedScene(phases)),
            tuning: [("minigameContinueSeconds", "1000"), ("continueWithRewardLimit", "100000")]);
        arcade.Enter();
        for (var call = 0; call < Calls; call++)
        {
            arcade.Host.Do(() => Call(arcade, random));
            for (var frames = random.Next(6); frames > 0; frames--)
                arcade.Host.Step();
            if (arcade.IsHome)
                arcade.Enter();
        }

        foreach (var (phase, next) in phases.Zip(phases.Skip(1)))
            Assert.True(Next[phase].Contains(next), $"seed {seed}: {next} after {phase}");
        Assert.All(Next.Keys, phase => Assert.True(phases.Count(one => one == phase) > 2, $"seed {seed}: hardly any {phase}"));
        Assert.Empty(arcade.Player.Errors);
    }

    private static void Call(Arcade arcade, Random random)
    {
        if (arcade.Scene is null)
            return;
        var (game, reason) = (arcade.Play, "reason " + random.Next(3));
        switch (random.Next(1000))
        {
            case < 100: game.StartGame(); break;
            case < 250: game.Pause(reason); break;
            case < 700: game.Resume(reason); break;
            case < 750: game.GameOver(); break;
            case < 800: game.Respawn(); break;
            case < 940: (arcade.Modals.Current as MinigameCompleteModal)?.WatchAdsButton.Click(); break;
            case < 960: arcade.Game.Resolve<SignalBus>().Fire(new NetworkStatusChangeSignal(false)); break;
            case < 990: arcade.Game.Resolve<SignalBus>().Fire(new NetworkStatusChangeSignal(true)); break;
            case < 993: game.Restart(); break;
            default: game.Quit(); break;
        }
    }

    private sealed class RecordedScene(List<string> phases) : MiniGameScene("snakeScoreParameters", "snakeImpact")
    {
        protected override void BuildGame(Scene scene) => scene.Container.Single<Recorder>(phases);
    }

    /// <summary>Records each phase and takes a random time to finish it.</summary>
    private sealed class Recorder(List<string> recorded, IMiniGamesEventsProvider phases, Random random, Waits waits)
        : IInitializable, IStartGameHandler, IPauseHandler, IResumeHandler, IGameOverHandler, IRespawnHandler, IRestartHandler, IQuitHandler
    {
        public void Initialize()
        {
            recorded.Add("Begin");
            phases.AddHandler(this);
        }

        public Task StartGame() => RecordPhase();
        public Task Pause() => RecordPhase();
        public Task Resume() => RecordPhase();
        public Task GameOver() => RecordPhase();
        public Task Respawn() => RecordPhase();
        public Task Restart() => RecordPhase();
        public Task Quit() => RecordPhase();

        private Task RecordPhase([CallerMemberName] string phase = "")
        {
            recorded.Add(phase);
            return waits.Delay(random.NextDouble() * 0.1);
        }
    }
}
