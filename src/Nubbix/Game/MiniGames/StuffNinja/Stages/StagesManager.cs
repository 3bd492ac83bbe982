namespace Nubbix.Game.MiniGames.StuffNinja.Stages;

/// <summary>Throws stage after stage, ever faster.</summary>
public sealed class StagesManager(StagesSetConfig stages, ThrowStageStepExecutor throws, Random random, TimeScale pace, Clock clock, Waits waits)
{
    /// <summary>By which part of a whole one each stage quickens the next.</summary>
    private const float Quickening = 0.025f;

    private bool _isRunning = true;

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
                    await Delay(delay / (1 + Quickening * CompletedStagesCount));
            }
        }
    }

    /// <summary>Slow motion slows the throwing, too, and a lost play holds it.</summary>
    private Task Delay(double seconds) => waits.Until(() => _isRunning && (seconds -= clock.Delta * pace.Effective) <= 0);

    public void Pause() => _isRunning = false;
    public void Resume() => _isRunning = true;
}
