namespace Nubbix.Game.MiniGames.StuffNinja.Stages;

/// <summary>Runs the throw sequences one after another, at increasing speed.</summary>
public sealed class StagesManager(StagesSetConfig stages, ThrowStageStepExecutor throws, Random random, TimeScale pace, Clock clock, Waits waits)
{
    /// <summary>Speed increase per completed throw sequence, as a fraction of the initial speed.</summary>
    private const float SpeedUpPerStage = 0.025f;

    private bool _isRunning = true;
    private double _timeLeft;

    public int CompletedStagesCount { get; private set; }

    public async Task Run()
    {
        for (; ; CompletedStagesCount++)
        {
            foreach (var step in stages.Next(random).Steps)
            {
                if (!_isRunning)
                    await waits.Until(() => _isRunning);
                if (step is ThrowStepData what)
                    throws.Execute(what);
                else if (step is DelayStepData { Delay: var delay })
                    await Delay(delay / (1 + SpeedUpPerStage * CompletedStagesCount));
            }
        }
    }

    /// <summary>Waits in scaled time, so slow motion slows the throws too. The wait stops while this manager is paused.</summary>
    private Task Delay(double seconds)
    {
        _timeLeft = seconds;
        return seconds <= 0 ? Task.CompletedTask : waits.Until(() => _timeLeft <= 0 || _isRunning && (_timeLeft -= clock.Delta * pace.Effective) <= 0);
    }

    public void Pause() => _isRunning = false;
    public void Resume() => _isRunning = true;

    /// <summary>Ends a running delay in the next frame.</summary>
    public void Cancel() => _timeLeft = 0;
}
