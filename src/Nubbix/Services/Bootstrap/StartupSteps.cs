namespace Nubbix.Services.Bootstrap;

/// <summary>Runs and logs the startup steps of the services. A failing optional step never stops the startup.</summary>
public sealed class StartupSteps(Container container, Waits waits, Log log)
{
    /// <summary>Seconds that a service may take to start.</summary>
    private const double TimeoutSeconds = 5;

    /// <summary>Starts an optional service: if it fails or times out, the error is logged and startup continues.</summary>
    public async Task Try<T>(Func<T, Task> start)
    {
        try
        {
            await Run(NameOf<T>(), () => WithTimeout(start));
        }
        catch (Exception exception) when (!waits.Owner.IsEnded)
        {
            log.Error($"Startup continues without {NameOf<T>()}", exception);
        }
    }

    public Task Try<T>(Action<T> start) => Try(AsTask(start));

    /// <summary>Starts a required service, with a timeout.</summary>
    public Task Need<T>(Func<T, Task> start) => Need(NameOf<T>(), () => WithTimeout(start));

    public Task Need<T>(Action<T> start) => Need(AsTask(start));

    /// <summary>Runs a required step without a timeout. If it fails, the player can retry or quit.</summary>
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
                log.Error($"Startup can't continue without {name}", exception);
            }
            await AskPlayer();
        }
    }

    private async Task Run(string name, Func<Task> start)
    {
        log.Message($"Start {name}");
        await start();
    }

    private async Task WithTimeout<T>(Func<T, Task> start)
    {
        var step = start(container.Resolve<T>());
        if (!step.IsCompleted)
            await Task.WhenAny(step, waits.Delay(TimeoutSeconds));
        if (!step.IsCompleted)
            throw new TimeoutException($"{NameOf<T>()} took more than {TimeoutSeconds} seconds");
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
