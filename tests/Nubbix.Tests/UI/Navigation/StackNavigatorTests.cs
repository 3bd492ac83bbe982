namespace Nubbix.Tests.UI.Navigation;

public sealed class StackNavigatorTests : IDisposable
{
    private readonly NavigationFixture _screens = new();

    public void Dispose() => _screens.Dispose();

    [Theory]
    [InlineData("", "+A", "told A, appear A, active A")]
    [InlineData("+A", "+B", "told B, appear B, inactive A, active B")]
    [InlineData("+A +B", "-", "told A, disappear B, inactive B, released B, active A")]
    [InlineData("+A", "-", "told none, disappear A, inactive A, released A")]
    [InlineData("+A +B", "=C", "disappear B, inactive B, released B, told C, appear C, active C")]
    [InlineData("+A +B +C", "!A", "inactive C, released C, inactive B, released B, inactive A, released A, told A, appear A, active A")]
    [InlineData("", "!B", "told B, appear B, active B")]
    public void Screens_receive_their_callbacks_in_order(string before, string step, string expected)
    {
        _screens.Do(before);
        _screens.Trace();

        _screens.Do(step);

        Assert.Equal(expected, _screens.Trace());
    }

    [Theory]
    // screen B is closed by a listener before it can appear
    [InlineData("+A", "told B", "-", "+B", "told B, told A, disappear B, inactive B, released B, active A")]
    // screen B is covered while it is appearing
    [InlineData("+A", "appear B", "+C", "+B", "told B, appear B, told C, appear C, inactive B, inactive A, active C")]
    // screen C is opened while B is leaving
    [InlineData("+A +B", "inactive B", "+C", "-", "told A, disappear B, inactive B, told C, appear C, inactive A, active C, released B, active C")]
    [InlineData("+A +B", "disappear B", "=C", "-", "told A, disappear B, disappear A, inactive A, released A, told C, appear C, active C, inactive B, released B, active C")]
    [InlineData("+A", "active B", "!C", "+B", "told B, appear B, inactive A, active B, inactive B, released B, inactive A, released A, told C, appear C, active C")]
    public void A_change_from_inside_a_callback_is_carried_out_at_once(string before, string at, string inside, string step, string expected)
    {
        _screens.Do(before);
        _screens.Trace();
        _screens.OnTold = line =>
        {
            if (line != at)
                return;
            _screens.OnTold = null;
            _screens.Do(inside);
        };

        _screens.Do(step);

        Assert.Equal(expected, _screens.Trace());
    }

    [Fact]
    public void A_covered_screen_goes_inactive_only_when_the_new_one_is_in_place()
    {
        _screens.Do("+A");
        _screens.IsSlow = true;
        _screens.Do("+B");
        Assert.EndsWith("told B, appear B", _screens.Trace());

        _screens.FinishAll();

        Assert.Equal("inactive A, active B", _screens.Trace());
    }

    [Fact]
    public void An_appearance_that_ends_after_its_screen_left_changes_nothing()
    {
        _screens.Do("+A");
        _screens.IsSlow = true;
        _screens.Do("+B -");
        _screens.Trace();

        _screens.Finish(0);
        Assert.Equal("", _screens.Trace());
        _screens.Finish(0);

        Assert.Equal("inactive B, released B, active A", _screens.Trace());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_the_order_one_screen_ends_up_active_and_none_is_left_over(int seed)
    {
        var random = new Random(seed);
        _screens.IsSlow = true;
        for (var round = 0; round < 300; round++)
        {
            for (var step = 0; step < 8; step++)
            {
                var kind = _screens.Stack.StackSize == 0 ? "+!"[random.Next(2)] : "++-=!"[random.Next(5)];
                _screens.Do(kind == '-' ? "-" : $"{kind}{"ABC"[random.Next(3)]}");
                while (_screens.Running > 0 && random.Next(2) == 0)
                    _screens.Finish(random.Next(_screens.Running));
            }
            while (_screens.Running > 0)
                _screens.Finish(random.Next(_screens.Running));

            Assert.Equal(_screens.Stack.StackSize, _screens.Screens);
            Assert.Equal(_screens.Stack.Current?.Node, _screens.DrawingOrder.LastOrDefault());
            Assert.All(_screens.DrawingOrder, node => Assert.Equal(node != _screens.Stack.Current!.Node, node.Get<TracedStackScreen>()!.WasToldInactive));
        }
    }

    [Fact]
    public void Screens_above_see_the_parameters_of_those_below()
    {
        var first = _screens.Stack.Push<A>(scope => scope.Value("hello", "Greeting"));
        var above = _screens.Stack.Push<B>();
        var instead = _screens.Stack.ResetTo<C>();

        Assert.Equal(("hello", "hello", null), (first.Greeting, above.Greeting, instead.Greeting));
    }

    [Fact]
    public void A_pooled_screen_comes_back_and_takes_no_parameters()
    {
        var first = _screens.Stack.Push<Pooled>();
        Assert.Throws<InvalidOperationException>(() => _screens.Stack.Push<Pooled>(_ => { }));
        _screens.Do("- +A");
        Assert.False(first.Node.IsActive);

        var second = _screens.Stack.Push<Pooled>();

        Assert.Same(first, second);
        Assert.True(second.Node.IsActive);
        Assert.Equal(second.Node, _screens.DrawingOrder[^1]);
        var error = Assert.Throws<InvalidOperationException>(() => _screens.Stack.ReplaceWith<Pooled>(_ => { }));
        Assert.Equal($"Context decorator cannot be applied to poolable screen instance: {typeof(Pooled).FullName}", error.Message);
    }

    [Fact]
    public void A_screen_that_cannot_be_created_leaves_the_stack_unchanged()
    {
        _screens.Do("+A +B");
        _screens.Trace();

        Assert.Throws<IOException>(() => _screens.Stack.Push<Broken>());
        Assert.Throws<IOException>(() => _screens.Stack.ReplaceWith<Broken>());
        Assert.Throws<IOException>(() => _screens.Stack.ResetTo<Broken>());

        Assert.Equal("", _screens.Trace());
        Assert.Equal(2, _screens.Stack.StackSize);
        _screens.Do("- -");
        Assert.Throws<InvalidOperationException>(_screens.Stack.Pop);
        Assert.Throws<InvalidOperationException>(() => _screens.Do("=A"));
    }

    [Theory]
    [InlineData("+A +B", "+C", "B")]
    [InlineData("+A +B", "=C", "A")]
    [InlineData("+A +B", "!C", null)]
    public void A_screen_that_fails_to_appear_is_taken_away_again(string before, string step, string? left)
    {
        _screens.Do(before);
        _screens.OnTold = what => { if (what == "appear C") throw new IOException("no such gift"); };
        Assert.Throws<IOException>(() => _screens.Do(step));
        Assert.Equal(left, _screens.Stack.Current?.GetType().Name);
        Assert.False(_screens.Stack.Current is TracedStackScreen { WasToldInactive: true });
        Assert.Equal(_screens.Stack.StackSize, _screens.Screens);
    }

    [Fact]
    public void A_close_request_closes_the_screen_when_its_turn_comes()
    {
        var a = _screens.Stack.Push<A>();
        var b = _screens.Stack.Push<B>();
        _screens.Do("+C");

        var closing = _screens.Stack.CreateCloseRequest(b);
        Assert.Same(closing, _screens.Stack.CreateCloseRequest(b));
        Assert.False(closing.IsCompleted);
        _screens.Do("-");

        Assert.True(closing.IsCompleted);
        Assert.Same(a, _screens.Stack.Current);
    }

    [Fact]
    public void Closing_a_screen_twice_never_closes_another_one()
    {
        _screens.IsSlow = true;
        var a = _screens.Stack.Push<A>();
        var b = _screens.Stack.Push<B>();

        _screens.Stack.CreateCloseRequest(b);
        Assert.True(_screens.Stack.CreateCloseRequest(b).IsCompleted);

        Assert.Same(a, _screens.Stack.Current);
    }

    [Fact]
    public void A_close_request_completes_when_a_reset_removes_its_screen()
    {
        var a = _screens.Stack.Push<A>();
        _screens.Do("+B");
        var closing = _screens.Stack.CreateCloseRequest(a);

        _screens.Do("!C");

        Assert.True(closing.IsCompleted);
        Assert.IsType<C>(_screens.Stack.Current);
    }
}
