namespace Nubbix.Utils;

/// <summary>Several commands that run as one.</summary>
public abstract class MultipleCommandsWrapper : Command
{
    protected List<Command> Commands { get; } = [];

    public MultipleCommandsWrapper Add(Command command)
    {
        Commands.Add(command);
        return this;
    }
}
