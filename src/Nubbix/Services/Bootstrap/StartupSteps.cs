namespace Nubbix.Services.Bootstrap;

/// <summary>Starts one service after another and tells the log. What the game can do without never stops the start.</summary>
public sealed class StartupSteps(Container container, Waits waits, Log log)
{
    /// <summary>Seconds that a service may take.</summary>
    private const double Patience = 5;

    /// <summary>A service that can be missed: if it fails or hangs, the game goes on without it.</summary>
    public async Task Try<T>(Func<T, Task> start)
    {
        try
        {
            await Run(NameOf<T>(), () => InTime(start));
        }
        catch (Exception exception) when (!waits.Owner.IsEnded)
        {
            log.Error($"The game goes on without {NameOf<T>()}", exception);
        }
    }

    public Task Try<T>(Action<T> start) => Try(AsTask(start));

    /// <summary>A service without which there is no game.</summary>
    public Task Need<T>(Func<T, Task> start) => Need(NameOf<T>(), () => InTime(start));

    public Task Need<T>(Action<T> start) => Need(AsTask(start));

    /// <summary>If it fails, the player decides whether to try again or to leave. It may last, as on a slow computer.</summary>
    public async Task Need(string name, Func<Task> start)
    {
        while (true)
        {
            try
            {
                await Run(name, start);
                return;
            }
            catch (Exception exception) when (!waits.Owner.IsEnded)
            {
                log.Error($"There is no game without {name}", exception);
            }
            await AskPlayer();
        }
    }

    private async Task Run(string name, Func<Task> start)
    {
        log.Message($"Start {name}");
        await start();
    }

    private async Task InTime<T>(Func<T, Task> start)
    {
        var step = start(container.Resolve<T>());
        if (!step.IsCompleted)
            await Task.WhenAny(step, waits.Delay(Patience));
        if (!step.IsCompleted)
            throw new TimeoutException($"{NameOf<T>()} took more than {Patience} seconds");
        await step;
    }

    private Task AskPlayer() =>
        waits.Await(container.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Enqueue<StartupErrorAlert>().RetryAsked);

    private static Func<T, Task> AsTask<T>(Action<T> start) => service =>
    {
        start(service);
        return Task.CompletedTask;
    };

    private static string NameOf<T>() => typeof(T) is { IsInterface: true } type ? type.Name[1..] : typeof(T).Name;
}
