namespace Nubbix.Tests.Utils;

public class CommandsTests
{
    private sealed class Step(Task task, List<string> diary, string name) : Command
    {
        public override async Task Execute()
        {
            diary.Add($"{name} begins");
            await task;
            diary.Add($"{name} ends");
        }
    }

    [Fact]
    public async Task A_batch_fails_at_once_and_lets_the_others_finish()
    {
        var diary = new List<string>();
        var slow = new TaskCompletionSource();
        var batch = new CommandsBatch()
            .Add(new Step(slow.Task, diary, "a"))
            .Add(new Step(Task.FromException(new TimeoutException()), diary, "b"))
            .Add(new Step(Task.CompletedTask, diary, "c"));

        await Assert.ThrowsAsync<TimeoutException>(batch.Execute);
        Assert.Equal(["a begins", "b begins", "c begins", "c ends"], diary);

        slow.SetResult();
        Assert.Contains("a ends", diary);
    }

    [Fact]
    public async Task A_sequence_takes_what_is_added_on_the_way_and_stops_at_a_failure()
    {
        var diary = new List<string>();
        var first = new TaskCompletionSource();
        var sequence = new CommandsSequence().Add(new Step(first.Task, diary, "a"));
        var run = sequence.Execute();
        sequence.Add(new Step(Task.FromException(new TimeoutException()), diary, "b")).Add(new Step(Task.CompletedTask, diary, "c"));
        first.SetResult();

        await Assert.ThrowsAsync<TimeoutException>(() => run);
        Assert.Equal(["a begins", "a ends", "b begins"], diary);
    }

    private sealed class Feed : Command
    {
        [Inject] public readonly Log Log = null!;
        [Inject("dish")] public readonly string Food = "";

        public override Task Execute() => Task.CompletedTask;
    }

    [Fact]
    public void A_command_takes_its_own_arguments_before_what_is_bound()
    {
        var container = new Container();
        container.Value(new Log());
        container.Value("soup", "dish");

        Assert.Equal("soup", Command.Create<Feed>(container).Food);
        Assert.Equal("apple", Command.Create<Feed>(container, "apple").Food);
    }
}
