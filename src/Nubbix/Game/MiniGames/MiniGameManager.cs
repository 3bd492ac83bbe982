using System.Globalization;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.Network;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.MiniGames;

public sealed class MiniGameManager(
    MiniGameType type, [Inject(MiniGameLoadCommand.MultiplierId)] int multiplier, IMiniGameProgressManager progress, MiniGameImpactAccumulator impact,
    MiniGameExperienceAccumulator experience, TimeScale pace, IChannelInvitation channel, IAnalyticsService analytics, SignalBus signals, Container container, Waits waits, Log log)
    : IMiniGameManager, IMiniGamesEventsProvider, IInitializable
{
    private enum Phase { Ready, Playing, Losing, Lost, Respawning, Left }

    private readonly List<object> _handlers = [];
    private readonly HashSet<object> _pauses = [];
    private Phase _phase;
    private bool _isSuspended;
    private bool _isLostOnResume;

    public event Action? GameOverEvent;

    public bool IsPaused => _pauses.Count > 0 || _phase is not (Phase.Ready or Phase.Playing);
    public bool IsOver => _phase is Phase.Losing or Phase.Lost or Phase.Respawning;
    public bool IsRespawning => _phase == Phase.Respawning;
    public bool CanBeInterrupted => _pauses.All(reason => reason == signals) && _phase is Phase.Ready or Phase.Playing or Phase.Respawning;

    public void AddHandler(object handler) => _handlers.Add(handler);
    public void RemoveHandler(object handler) => _handlers.Remove(handler);

    public void Initialize()
    {
        impact.StartNewSession();
        Report("opened");
        signals.Subscribe<NetworkStatusChangeSignal>(OnNetworkChange);
    }

    public void StartGame()
    {
        if (_phase != Phase.Ready)
            return;
        _phase = Phase.Playing;
        waits.Forget(Call<IStartGameHandler>(handler => handler.StartGame()));
        ApplyPause();
    }

    public void Pause(object? reason = null)
    {
        _pauses.Add(reason ?? this);
        ApplyPause();
    }

    public void Resume(object? reason = null)
    {
        _pauses.Remove(reason ?? this);
        ApplyPause();
    }

    public void GameOver()
    {
        if (_phase != Phase.Playing)
            return;
        _isLostOnResume = _isSuspended;
        if (_isSuspended)
            return;
        _phase = Phase.Losing;
        waits.Forget(Lose);
    }

    public void Respawn()
    {
        if (_phase != Phase.Lost)
            return;
        _phase = Phase.Respawning;
        waits.Forget(RunRespawn);
    }

    public void Restart() => Leave(async () =>
    {
        await Call<IRestartHandler>(handler => handler.Restart());
        CollectExperience();
        await Command.Create<MiniGameLoadCommand>(container.Root)
            .WithParams(new MiniGameLoadingParams(type, multiplier, ExtraArgs: [impact, experience], IgnoreEnergy: true)).Execute();
        ReportCompletion();
        Report("restart");
    });

    public void Quit() => Leave(async () =>
    {
        await Call<IQuitHandler>(handler => handler.Quit());
        ReportCompletion();
        impact.CollectTotalImpact();
        await Command.Create<ApplyMainGameState>(container.Root, impact.TotalImpact, ContextType.Mood).Execute();
        CollectExperience();
        channel.FollowPlay();
    });

    private async Task Lose()
    {
        await Call<IGameOverHandler>(handler => handler.GameOver());
        if (_phase != Phase.Losing)
            return;
        _phase = Phase.Lost;
        GameOverEvent?.Invoke();
    }

    private async Task RunRespawn()
    {
        await Call<IRespawnHandler>(handler => handler.Respawn());
        if (_phase != Phase.Respawning)
            return;
        _phase = Phase.Playing;
        Report("game_reward_completed");
        ApplyPause();
    }

    /// <summary>Runs the exit coroutine at most once. It runs in the root container, because it must continue after the scene is gone.</summary>
    private void Leave(Func<Task> exit)
    {
        if (_phase == Phase.Left)
            return;
        _phase = Phase.Left;
        container.Root.Resolve<Waits>().Forget(exit);
    }

    /// <summary>Pauses or resumes scene time to match the pause requests. Handlers are notified only once the round has started.</summary>
    private void ApplyPause()
    {
        var isPaused = _pauses.Count > 0 && _phase is Phase.Ready or Phase.Playing;
        if (isPaused)
            pace.Pause(this);
        else
            pace.Resume(this);
        if (_phase != Phase.Playing || isPaused == _isSuspended)
            return;

        _isSuspended = isPaused;
        waits.Forget(isPaused ? Call<IPauseHandler>(handler => handler.Pause()) : Call<IResumeHandler>(handler => handler.Resume()));
        if (!isPaused && _isLostOnResume)
            GameOver();
    }

    private void OnNetworkChange(NetworkStatusChangeSignal network)
    {
        if (network.IsConnected)
            Resume(signals);
        else
            Pause(signals);
    }

    private void CollectExperience() => experience.AddExperience(progress.GetExp() * multiplier);
    private void ReportCompletion() => Report("completed", ("score", progress.GetScore().ToString(CultureInfo.InvariantCulture)));

    /// <summary>Runs a phase on all its handlers concurrently. An exception is logged and doesn't block the others.</summary>
    private Task Call<T>(Func<T, Task> phase) => Task.WhenAll(_handlers.OfType<T>().ToArray().Select(async handler =>
    {
        try
        {
            await phase(handler);
        }
        catch (OperationCanceledException) when (container.Lifetime.IsEnded)
        {
        }
        catch (Exception exception)
        {
            log.Error($"{handler!.GetType().Name} failed in {typeof(T).Name}", exception);
        }
    }));

    private void Report(string action, params ReadOnlySpan<(string Key, object Value)> more)
    {
        var parameters = new Dictionary<string, object> { ["name"] = type.ToString() };
        foreach (var (key, value) in more)
            parameters[key] = value;
        analytics.TrackEvent("minigame", action, parameters);
    }
}
