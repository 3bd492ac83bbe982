namespace Nubbix.Utils;

/// <summary>Runs its commands one after another; a failure ends it. Commands may be added while it runs.</summary>
public sealed class CommandsSequence : MultipleCommandsWrapper
{
    public override async Task Execute()
    {
        for (var i = 0; i < Commands.Count; i++)
            await Commands[i].Execute();
    }
}
