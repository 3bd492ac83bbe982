/*
 * Checks how stacked screens and queued modals appear, leave and react to input, using an
 * interface fixture whose clock the tests advance by hand. A test pushes or enqueues something,
 * runs the fixture for a set time, and then compares opacity, position or activity with what that
 * moment of the transition should show. Timing therefore matters: most waits are chosen to fall
 * just before or just after a transition ends. Dispose runs after each test case and also fails it
 * if the fixture collected errors.
 */
namespace Nubbix.Tests.UI;

public sealed class ScreensTests : IDisposable
{
    private const float Frame = 1 / 60f;

    private readonly InterfaceFixture _interface = new();

    public void Dispose()
    {
        // Disposal comes first so that errors raised while the interface shuts down are checked as
        // well.
        _interface.Dispose();
        Assert.Empty(_interface.Errors);
    }

    private static float Alpha(Component screen) => screen.Node.Get<CanvasGroup>()!.Alpha;
    private static float Height(Component screen) => screen.Rect.AnchoredPosition.Y;

    [Fact]
    public void A_screen_fades_and_slides_in_and_only_then_hides_the_one_below()
    {
        var below = _interface.Push<PlainScreen>();
        _interface.Run(0.4);
        var screen = _interface.Push<PlainScreen>();
        // Checked before any time has run: the screen must start transparent and 50 units low, or
        // it would flash in its final place.
        Assert.Equal((0, -50), (Alpha(screen), Height(screen)));

        _interface.Run(0.25);
        Assert.InRange(Alpha(screen), 0.5f, 0.999f);
        // The upper screen is still partly transparent here, so hiding the lower one now would
        // show a gap behind it.
        Assert.True(below.Node.IsActive);

        // Together with the 0.25 s above this makes 0.3 s and one frame, enough for the transition
        // to end and the lower screen to be hidden.
        _interface.Run(0.05 + Frame);
        Assert.Equal((1, 0), (Alpha(screen), Height(screen)));
        Assert.False(below.Node.IsActive);

        _interface.Host.Do(_interface.Screens.Pop);
        // The lower screen must be back as soon as the pop is made, since the upper one is about
        // to fade away and reveal it.
        Assert.True(below.Node.IsActive);
        _interface.Run(0.3 + 2 * Frame);
        Assert.True(screen.Node.IsDestroyed);
    }

    [Fact]
    public void What_lies_below_a_replaced_screen_stays_hidden()
    {
        var below = _interface.Push<PlainScreen>();
        _interface.Run(0.4);
        _interface.Push<PlainScreen>();
        _interface.Run(0.4);
        // Replacing takes the top screen out and brings another in. The screen below must not be
        // left active by the removal once both transitions are over.
        _interface.Do(() => _interface.Screens.ReplaceWith<PlainScreen>());
        _interface.Run(0.8);
        Assert.False(below.Node.IsActive);
    }

    /// <summary>Closes the screen from a listener, before it begins to appear, or while it loads.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_screen_that_closes_before_it_appears_is_removed_even_if_closing_is_cancelled(bool isClosedAtOnce)
    {
        _interface.Host.Game.Container.AddScreen<LoadingScreen>(NavigatorId.RootScreens, () => new RectNode("Loading", new LoadingScreen(), new CanvasGroup()).Stretch());
        if (isClosedAtOnce)
        {
            // The listener pops the screen while the navigator is still announcing it, which is
            // the earliest moment it can be closed. The other case pops it 0.1 s into its loading
            // delay of 1 s.
            _interface.Screens.EventsProvider.AddOnActiveScreenChangeListener(change =>
            {
                if (change.Screen is LoadingScreen)
                    _interface.Screens.Pop();
            });
        }
        var below = _interface.Push<PlainScreen>();
        _interface.Run(1);
        var screen = _interface.Push<LoadingScreen>();
        _interface.Run(0.1);
        if (!isClosedAtOnce)
            _interface.Host.Do(_interface.Screens.Pop);
        // Two seconds outlast the loading delay, so a screen that wrongly went on to appear after
        // its removal would be noticed.
        _interface.Run(2);
        Assert.Equal((true, true, 1), (screen.IsDestroyed, below.HasAppeared, Alpha(below)));
    }

    private sealed class LoadingScreen : FadingStackScreen
    {
        protected override Task BeforeAppearing() => Waits.Delay(1);
        /// <summary>
        /// Awaiting this task throws a cancellation at once. The screen must be destroyed all the
        /// same, and the one below must be fully visible again.
        /// </summary>
        protected override Task BeforeDisappearing() => Task.FromCanceled(new CancellationToken(true));
    }

    [Fact]
    public void A_screen_that_fades_with_its_activity_is_there_only_while_it_is_on_top()
    {
        var screen = _interface.Push<QuietScreen>();
        _interface.Run(0.4);
        Assert.Equal(1, Alpha(screen));

        _interface.Push<PlainScreen>();
        _interface.Run(0.7);
        // The screen below is faded out as well as deactivated, unlike a plain screen, so its
        // return has to bring the opacity from 0 back to 1.
        Assert.Equal((0, false), (Alpha(screen), screen.Node.IsActive));

        _interface.Host.Do(_interface.Screens.Pop);
        _interface.Run(0.7);
        Assert.Equal((1, 0, true), (Alpha(screen), Height(screen), screen.Node.IsActive));
    }

    [Fact]
    public void A_pooled_screen_comes_and_goes_the_same_way_every_time()
    {
        // Later rounds may get a used screen from the pool. Its opacity and height must be reset
        // to 0 and -50, or the second entrance would start from where the last exit ended.
        for (var time = 0; time < 3; time++)
        {
            var screen = _interface.Push<PooledScreen>();
            Assert.Equal((0, -50), (Alpha(screen), Height(screen)));
            _interface.Run(0.4);
            Assert.Equal((1, 0), (Alpha(screen), Height(screen)));

            _interface.Host.Do(_interface.Screens.Pop);
            _interface.Run(0.15);
            Assert.InRange(Alpha(screen), 0.01f, 0.99f);
            _interface.Run(0.2);
            Assert.False(screen.Node.IsActive);
        }
    }

    [Fact]
    public void Nothing_is_loaded_built_or_painted_during_a_transition()
    {
        _interface.Push<PlainScreen>();
        _interface.Run(1);
        var (paintings, content) = (_interface.Get<Paintings>(), _interface.Get<Content>());

        // The order matters, as each change starts from what the previous one left: the stack goes
        // from one screen to two, swaps the top and returns to one, then two modals are queued and
        // removed.
        foreach (var change in new Action[]
        {
            () => _interface.Screens.Push<QuietScreen>(), () => _interface.Screens.ReplaceWith<PlainScreen>(), _interface.Screens.Pop,
            () => _interface.Modals.Enqueue<PlainModal>(), () => _interface.Modals.Enqueue<LowModal>(), _interface.Modals.Dequeue, _interface.Modals.Dequeue,
        })
        {
            _interface.Host.Do(change);
            // The counts are taken after the change itself, so building and loading are allowed
            // inside that call but not in the 40 frames (about 0.67 s) that follow.
            var (painted, loaded, built) = (paintings.Count, content.Reads, Count(_interface.Root));
            for (var frame = 0; frame < 40; frame++)
            {
                _interface.Run(Frame);
                Assert.Equal((painted, loaded), (paintings.Count, content.Reads));
                // The number of nodes may fall, because leaving screens can be destroyed during
                // these frames, but it must not exceed the count at the start.
                Assert.InRange(Count(_interface.Root), 1, built);
            }
        }
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, -40)]
    public void A_modal_rises_into_its_place(bool isLow, float place)
    {
        var modal = _interface.Do<QueueScreen>(() => isLow ? _interface.Modals.Enqueue<LowModal>() : _interface.Modals.Enqueue<PlainModal>());
        var popup = (RectNode)modal.Node.Find("Popup")!;
        Assert.Equal((-136, 0), (popup.AnchoredPosition.Y, popup.Get<CanvasGroup>()!.Alpha));

        // The movement ends before the fade: after about 0.42 s the popup is in place but still
        // slightly transparent, and about 0.12 s later it is opaque.
        _interface.Run(0.4 + Frame);
        Assert.Equal(place, popup.AnchoredPosition.Y);
        Assert.InRange(popup.Get<CanvasGroup>()!.Alpha, 0.5f, 0.999f);
        _interface.Run(0.1 + Frame);
        Assert.Equal(1, popup.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void A_double_click_on_a_close_button_closes_one_modal()
    {
        var first = _interface.Do(() => _interface.Modals.Enqueue<PlainModal>());
        var second = _interface.Do(() => _interface.Modals.Enqueue<LowModal>());
        _interface.Run(0.6);

        var cross = _interface.PlaceOf(first.Node.Find("Close")!);
        _interface.Host.Click(cross);
        _interface.Host.Click(cross);
        // The first modal has now been asked to close three times. The extra requests must not be
        // applied to the second modal, which has taken its place in the queue.
        _interface.Host.Do(() => _interface.Modals.CreateCloseRequest(first));

        Assert.Same(second, _interface.Modals.Current);
    }

    [Fact]
    public void A_modal_can_be_closed_again_and_again()
    {
        for (var opening = 0; opening < 3; opening++)
        {
            var modal = _interface.Do(() => _interface.Modals.Enqueue<PooledModal>());
            _interface.Run(1);
            _interface.Click(modal.Node.Find("Close")!);
            _interface.Run(1);
            Assert.Equal((0, false), (_interface.Modals.QueueSize, modal.Node.IsActive));
        }
    }

    [Fact]
    public void A_modal_that_never_closes_lets_the_player_go_on_after_a_while()
    {
        var waiting = _interface.Do(() => _interface.Modals.Enqueue<WaitingModal>());
        var next = _interface.Do(() => _interface.Modals.Enqueue<PlainModal>());
        _interface.Run(10);
        _interface.PressBack();
        // After 10 s Back is still ignored in favour of the waiting modal. After 21 s in all it
        // must work, so the limit lies somewhere between.
        Assert.Same(waiting, _interface.Modals.Current);

        _interface.Run(11);
        _interface.PressBack();
        Assert.Same(next, _interface.Modals.Current);
    }

    [Fact]
    public void Back_presses_the_close_button_that_can_be_seen()
    {
        _interface.Push<PlainScreen>();
        _interface.Push<PlainScreen>();
        _interface.Do(() => _interface.Modals.Enqueue<PlainModal>());
        _interface.Run(1);

        _interface.PressBack();
        Assert.Equal((0, 2), (_interface.Modals.QueueSize, _interface.Screens.StackSize));
        // This press comes while the modal is still leaving, so it must not fall through to the
        // screens. After a further second the same press pops one.
        _interface.PressBack();
        Assert.Equal(2, _interface.Screens.StackSize);
        _interface.Run(1);
        _interface.PressBack();
        Assert.Equal(1, _interface.Screens.StackSize);

        var locker = _interface.Get<UILocker>();
        // The lock is held per owner. With two owners and one release it still holds, so Back does
        // nothing until the test releases its own hold.
        locker.Activate(this);
        locker.Activate(_interface);
        locker.Deactivate(_interface);
        _interface.Run(1);
        _interface.PressBack();
        Assert.Equal(1, _interface.Screens.StackSize);
        locker.Deactivate(this);
        _interface.PressBack();
        Assert.Equal(0, _interface.Screens.StackSize);
    }

    [Fact]
    public void The_loader_covers_modals_and_stops_blocking_input_as_soon_as_it_closes()
    {
        _interface.Do(() => _interface.Modals.Enqueue<PlainModal>());
        var loaders = _interface.Get<QueueNavigator>(NavigatorId.RootLoader);
        var loader = _interface.Do(() => loaders.Enqueue<LoaderAlert>());
        _interface.Run(0.5);
        Assert.NotNull(_interface.Host.Game.Canvases.Hit(new(360, 640))!.GetInParents<LoaderAlert>());

        _interface.Host.Do(() => loader.Navigator.CreateCloseRequest(loader));

        // No time is run after the request, so the loader must let input through when its closing
        // starts, not when its fade ends.
        Assert.NotNull(_interface.Host.Game.Canvases.Hit(new(360, 640))!.GetInParents<PlainModal>());
    }

    /// <summary>
    /// Counts the node itself and all its descendants, so a node without children gives 1.
    /// </summary>
    private static int Count(Node node) => 1 + node.Children.Sum(Count);
}
