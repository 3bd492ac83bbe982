/*
 * Checks the rules shared by events, observable values and signals: who is called, what an
 * exception does, and when listening ends. Listeners record what they hear in local variables,
 * which are then compared with the exact calls expected.
 */
namespace Nubbix.Tests.Utils;

public class EventsTests
{
    [Fact]
    public void Invoke_calls_the_listeners_registered_when_it_began()
    {
        var heard = new List<string>();
        var source = new InvokableEvent<int>();
        Action<int> late = n => heard.Add($"late {n}");
        Action<int> second = n => heard.Add($"second {n}");
        source.AddListener(n =>
        {
            heard.Add($"first {n}");
            source.RemoveListener(second);
            source.AddListener(late);
        });
        source.AddListener(second);
        // Registering twice means being called twice. The removal during the first call takes away
        // one registration, so the second call has "second" once and "late" once.
        source.AddListener(second);

        source.Invoke(1);
        Assert.Equal(["first 1", "second 1", "second 1"], heard);

        heard.Clear();
        source.Invoke(2);
        Assert.Equal(["first 2", "second 2", "late 2"], heard);
    }

    [Fact]
    public void A_throwing_listener_does_not_block_the_others_and_the_caller_gets_its_exception()
    {
        var (source, heard) = (new InvokableEvent<int>(), 0);
        source.AddListener(_ => throw new InvalidOperationException("listener failed"));
        source.AddListener(number => heard = number);
        Assert.Equal("listener failed", Assert.Throws<InvalidOperationException>(() => source.Invoke(3)).Message);
        // The later listener was still called, so the exception must be held back until all have
        // been notified.
        Assert.Equal(3, heard);

        var level = new ObservableValue<int>(0);
        level.AddOnChangeListener((_, _) => throw new InvalidOperationException("listener failed"));
        level.AddOnChangeListener((now, _) => heard = now);
        Assert.Equal("listener failed", Assert.Throws<InvalidOperationException>(() => level.Set(4)).Message);
        // A failing listener doesn't undo the change: the value stays 4.
        Assert.Equal((4, 4), (level.Value, heard));
    }

    [Fact]
    public void Listeners_are_removed_when_their_lifetime_ends()
    {
        var (life, heard) = (new Lifetime(), 0);
        var (source, level, signals) = (new InvokableEvent(), new ObservableValue<int>(0), new SignalBus(new Log(), new Lifetime()));
        source.AddListener(() => heard++, life);
        level.AddOnChangeListener((_, _) => heard++, life);
        signals.Subscribe<int>(() => heard++, life);

        for (var round = 1; round <= 2; round++)
        {
            source.Invoke();
            level.Set(round);
            signals.Fire(round);
            // Round 1 calls three listeners and round 2 none, which gives 3. Ending the lifetime a
            // second time must do no harm.
            life.End();
        }

        Assert.Equal(3, heard);
    }

    [Fact]
    public async Task A_signal_is_awaited_until_it_fires_or_is_cancelled_or_the_scope_ends()
    {
        var (scope, game) = (new Lifetime(), new SignalBus(new Log(), new Lifetime()));
        // The awaiter listens on a bus built on top of the game's bus, so signals fired on the
        // latter must reach it.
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
        // The end of the scope removes the listeners, so the wait stays pending instead of giving
        // true or false.
        Assert.False(late.IsCompleted);
    }

    [Fact]
    public void An_observable_value_notifies_only_on_changes()
    {
        var changes = new List<(float New, float Old)>();
        var level = new ObservableValue<float>(1);
        level.Set(2);
        level.AddOnChangeListener((now, before) => changes.Add((now, before)));

        // Setting 2 again is no change, nor is -0 after 0. The second NaN is silent too, so values
        // must be compared as Equals does, since == holds NaN unequal to itself.
        foreach (var value in new[] { 2, 0f, -0f, float.NaN, float.NaN, 3 })
            level.Set(value);

        Assert.Equal([(0, 2), (float.NaN, -0f), (3, float.NaN)], changes);
    }
}
