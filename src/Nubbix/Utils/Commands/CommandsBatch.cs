namespace Nubbix.Utils;

/// <summary>Runs its commands concurrently. The first failure is rethrown immediately; the other commands keep running.</summary>
public sealed class CommandsBatch : MultipleCommandsWrapper
{
    public override async Task Execute()
    {
        var running = Commands.ConvertAll(command => command.Execute());
        while (running.Count > 0)
        {
            var ended = await Task.WhenAny(running);
            running.Remove(ended);
            await ended;
        }
    }
}
