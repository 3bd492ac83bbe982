namespace Nubbix.Tests.UI.Navigation;

public sealed class QueueNavigatorTests : IDisposable
{
    private readonly NavigationFixture _screens = new();

    public void Dispose() => _screens.Dispose();

    [Fact]
    public void Screens_show_one_after_the_other()
    {
        var x = _screens.Queue.Enqueue<X>();
        var y = _screens.Queue.Enqueue<Y>();
        Assert.Equal("told X, appear X, active X", _screens.Trace());
        Assert.Equal((true, false), (x.Node.IsActive, y.Node.IsActive));

        _screens.Queue.Dequeue();
        Assert.Equal("disappear X, inactive X, released X, told Y, appear Y, active Y", _screens.Trace());
        Assert.True(y.Node.IsActive);

        _screens.Queue.Dequeue();
        Assert.Equal("disappear Y, inactive Y, released Y, told none", _screens.Trace());
        Assert.Throws<InvalidOperationException>(_screens.Queue.Dequeue);
    }

    [Fact]
    public void A_waiting_screen_that_should_close_is_skipped_when_its_turn_comes()
    {
        _screens.Queue.Enqueue<X>();
        var closing = _screens.Queue.CreateCloseRequest(_screens.Queue.Enqueue<Y>());
        _screens.Queue.Enqueue<Z>();
        _screens.Trace();

        _screens.Queue.Dequeue();

        Assert.True(closing.IsCompleted);
        Assert.Equal("disappear X, inactive X, released X, told Y, disappear Y, inactive Y, released Y, told Z, appear Z, active Z", _screens.Trace());
    }

    [Fact]
    public void The_next_screen_does_not_wait_for_one_that_fails_to_appear()
    {
        _screens.Queue.Enqueue<X>();
        _screens.Queue.Enqueue<Y>();
        _screens.Queue.Enqueue<Z>();
        _screens.OnTold = what => { if (what == "appear Y") throw new IOException("no such picture"); };
        Assert.Throws<IOException>(_screens.Queue.Dequeue);
        Assert.True(_screens.Queue.Current is Z { HasAppeared: true });
        Assert.Equal(1, _screens.Screens);
    }

    [Fact]
    public void The_next_screen_does_not_wait_for_one_that_never_finishes_leaving()
    {
        _screens.IsSlow = true;
        _screens.Queue.Enqueue<X>();
        _screens.Queue.Enqueue<Y>();
        _screens.Queue.Dequeue();

        Assert.EndsWith("told Y, appear Y", _screens.Trace());
    }
}
