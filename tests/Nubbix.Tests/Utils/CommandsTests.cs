/*
 * Checks the order in which batches and sequences run their commands, how they fail, and how a
 * command gets its injected values. Step makes this visible by logging its begin and its end
 * around a task that the test completes, fails or holds back.
 */
namespace Nubbix.Tests.Utils;

public class CommandsTests
{
    private sealed class Step(Task task, List<string> calls, string name) : Command
    {
        public override async Task Execute()
        {
            calls.Add($"{name} begins");
            await task;
            calls.Add($"{name} ends");
        }
    }

    [Fact]
    public async Task A_batch_fails_at_once_and_lets_the_others_finish()
    {
        var calls = new List<string>();
        var slow = new TaskCompletionSource();
        var batch = new CommandsBatch()
            .Add(new Step(slow.Task, calls, "a"))
            .Add(new Step(Task.FromException(new TimeoutException()), calls, "b"))
            .Add(new Step(Task.CompletedTask, calls, "c"));

        await Assert.ThrowsAsync<TimeoutException>(batch.Execute);
        // Step b fails at its await and so logs no end, yet c still runs. The batch throws
        // although a is unfinished.
        Assert.Equal(["a begins", "b begins", "c begins", "c ends"], calls);

        // The held step is released after the batch has failed, and must still run to its end.
        slow.SetResult();
        Assert.Contains("a ends", calls);
    }

    [Fact]
    public async Task A_sequence_runs_commands_added_while_it_runs_and_stops_at_a_failure()
    {
        var calls = new List<string>();
        var first = new TaskCompletionSource();
        var sequence = new CommandsSequence().Add(new Step(first.Task, calls, "a"));
        var run = sequence.Execute();
        // Added while a is held, so the sequence must look for new commands after each one. The
        // failure of b keeps c from beginning.
        sequence.Add(new Step(Task.FromException(new TimeoutException()), calls, "b")).Add(new Step(Task.CompletedTask, calls, "c"));
        first.SetResult();

        await Assert.ThrowsAsync<TimeoutException>(() => run);
        Assert.Equal(["a begins", "a ends", "b begins"], calls);
    }

    private sealed class Feed : Command
    {
        [Inject] public readonly Log Log = null!;
        [Inject("dish")] public readonly string Food = "";

        public override Task Execute() => Task.CompletedTask;
    }

    [Fact]
    public void A_command_prefers_its_arguments_to_container_bindings()
    {
        var container = new Container();
        container.Value(new Log());
        container.Value("soup", "dish");

        Assert.Equal("soup", Command.Create<Feed>(container).Food);
        // The string argument fills Food in place of the "dish" binding, while Log still comes
        // from the container.
        Assert.Equal("apple", Command.Create<Feed>(container, "apple").Food);
    }
}
