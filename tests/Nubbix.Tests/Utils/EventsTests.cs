namespace Nubbix.Tests.Utils;

public class EventsTests
{
    [Fact]
    public void A_call_reaches_those_who_listened_when_it_began()
    {
        var heard = new List<string>();
        var ring = new InvokableEvent<int>();
        Action<int> late = n => heard.Add($"late {n}");
        Action<int> second = n => heard.Add($"second {n}");
        ring.AddListener(n =>
        {
            heard.Add($"first {n}");
            ring.RemoveListener(second);
            ring.AddListener(late);
        });
        ring.AddListener(second);
        ring.AddListener(second);

        ring.Invoke(1);
        Assert.Equal(["first 1", "second 1", "second 1"], heard);

        heard.Clear();
        ring.Invoke(2);
        Assert.Equal(["first 2", "second 2", "late 2"], heard);
    }

    [Fact]
    public void Who_fails_keeps_nobody_else_from_hearing_and_the_caller_learns_of_it()
    {
        var (ring, heard) = (new InvokableEvent<int>(), 0);
        ring.AddListener(_ => throw new InvalidOperationException("deaf"));
        ring.AddListener(number => heard = number);
        Assert.Equal("deaf", Assert.Throws<InvalidOperationException>(() => ring.Invoke(3)).Message);
        Assert.Equal(3, heard);
    }

    [Fact]
    public void Nothing_is_heard_after_the_end_of_a_life()
    {
        var (life, heard) = (new Lifetime(), 0);
        var (ring, level, signals) = (new InvokableEvent(), new ObservableValue<int>(0), new SignalBus(new Log(), new Lifetime()));
        ring.AddListener(() => heard++, life);
        level.AddOnChangeListener((_, _) => heard++, life);
        signals.Subscribe<int>(() => heard++, life);

        for (var round = 1; round <= 2; round++)
        {
            ring.Invoke();
            level.Set(round);
            signals.Fire(round);
            life.End();
        }

        Assert.Equal(3, heard);
    }

    [Fact]
    public async Task A_signal_is_awaited_until_it_comes_or_is_cancelled_or_nobody_is_left_to_wait()
    {
        var (scope, game) = (new Lifetime(), new SignalBus(new Log(), new Lifetime()));
        var awaiter = new SignalAwaiter<int, string>(new SignalBus(new Log(), scope, game));

        var comes = awaiter.AwaitSignal();
        game.Fire(1);
        game.Fire("no");
        Assert.True(await comes);

        var isCancelled = awaiter.AwaitSignal();
        game.Fire("no");
        Assert.False(await isCancelled);

        var late = awaiter.AwaitSignal();
        scope.End();
        game.Fire(1);
        Assert.False(late.IsCompleted);
    }

    [Fact]
    public void A_value_tells_only_of_changes()
    {
        var changes = new List<(float New, float Old)>();
        var level = new ObservableValue<float>(1);
        level.Set(2);
        level.AddOnChangeListener((now, before) => changes.Add((now, before)));

        foreach (var value in new[] { 2, 0f, -0f, float.NaN, float.NaN, 3 })
            level.Set(value);

        Assert.Equal([(0, 2), (float.NaN, -0f), (3, float.NaN)], changes);
    }
}
