/*
 * Checks the size of the gameplay camera and when it is switched off behind screens and offers.
 * The constructor adds a camera node beside the interface root and installs it in the container.
 * The test framework creates a new instance for each test, so the fixture, camera and container
 * are not shared between tests. The small classes at the end supply an offer, a covering screen
 * and a camera manager to test with.
 */
using Nubbix.UI.Offers;

namespace Nubbix.Tests.UI;

public sealed class CamerasTests : IDisposable
{
    private readonly InterfaceFixture _interface = new();
    private readonly Camera _camera = new() { IsOrthographic = true };
    private readonly Container _container;

    public CamerasTests()
    {
        var node = new Node("Camera", _camera, new CameraAdjuster());
        _container = _interface.Host.Game.Container;
        _interface.Host.Do(() =>
        {
            _interface.Root.Parent!.Add(node);
            GameplayCameraInstaller.Install(_container, node);
        });
    }

    public void Dispose() => _interface.Dispose();

    [Fact]
    public void The_visible_width_stays_the_same_at_every_aspect_ratio()
    {
        var adjuster = _container.Resolve<CameraAdjuster>(GameplayCameraInstaller.AdjusterId);
        Assert.Equal(8.5f, _camera.Size, 3);

        // A taller target does not change the size by itself, and neither does asking again for
        // 8.5 without force; only ApplyManually recomputes it.
        _camera.Target = new RenderTexture(900, 1950);
        adjuster.AdjustSize(8.5f, animated: false, 0, force: false);
        Assert.Equal(8.5f, _camera.Size, 3);
        adjuster.ApplyManually();
        // Half the visible width is size times aspect: 10.36 × 900 / 1950 is about 4.78, the same
        // as 8.5 × 9 / 16.
        Assert.Equal(10.36f, _camera.Size, 2);
    }

    [Fact]
    public void A_scope_with_its_own_camera_size_zooms_in_and_back()
    {
        // The manager lives in a child scope, so starting the scope zooms to 6 and disposing it
        // zooms back.
        var place = _container.CreateChild(scope => scope.Single<CameraAdjustingManager>(_container.Resolve<CameraAdjuster>(GameplayCameraInstaller.AdjusterId), 6f));
        _interface.Host.Do(place.Start);
        _interface.Run(0.25);
        // After a quarter of a second the size must lie strictly between both ends, which shows
        // that the change is animated and not a jump.
        Assert.InRange(_camera.Size, 6.01f, 8.49f);
        _interface.Run(0.3);
        Assert.Equal(6, _camera.Size, 3);

        _interface.Host.Do(place.Dispose);
        _interface.Run(0.55);
        Assert.Equal(8.5f, _camera.Size, 3);
    }

    [Fact]
    public void The_camera_is_off_while_a_listed_screen_covers_its_own()
    {
        _container.AddScreen<CoveringScreen>(NavigatorId.RootScreens, CoveringScreen.Template);
        _interface.Host.Do(() => _container.Instance(new HomeCamera(_interface.Screens, _interface.Get<StackNavigator>(NavigatorId.RootOffers), _camera)));

        _interface.Push<PooledScreen>();
        _interface.Push<PlainScreen>();
        _interface.Run(1);
        // PlainScreen covers the camera's own screen too, but it is not in the list, so the camera
        // stays on.
        Assert.True(_camera.Node.IsActive);
        _interface.Push<CoveringScreen>();
        _interface.Run(0.2);
        // The camera outlives the push for a moment and goes off only between 0.2 and 0.4 seconds.
        Assert.True(_camera.Node.IsActive);
        _interface.Run(0.2);
        Assert.False(_camera.Node.IsActive);
        _interface.Host.Do(_interface.Screens.Pop);
        _interface.Run(1);
        // With the listed screen gone, PlainScreen is on top again, and that is not enough to
        // bring the camera back; its own screen has to be uncovered.
        Assert.False(_camera.Node.IsActive);
        _interface.Host.Do(_interface.Screens.Pop);
        _interface.Run(0.02);
        Assert.True(_camera.Node.IsActive);
    }

    [Fact]
    public async Task An_offer_disables_the_camera_and_all_prompts_until_it_is_closed()
    {
        var offers = _interface.Get<StackNavigator>(NavigatorId.RootOffers);
        _container.AddScreen<PlainOffer>(NavigatorId.RootOffers, PlainOffer.Template);
        _interface.Host.Do(() => _container.Instance(new HomeCamera(_interface.Screens, offers, _camera)));
        _interface.Push<PooledScreen>();
        // Closes the offer once with the back button and once with its own button; both must have
        // the same effect.
        foreach (var close in new Action[] { _interface.PressBack, () => _interface.Click(offers.Current!.Node.Find("Close")!) })
        {
            var offer = _interface.Do(() => offers.Push<PlainOffer>());
            _interface.Run(1);
            Assert.Equal((false, false), (_camera.Node.IsActive, _interface.Get<Attention>().IsFreeFor(PromptPriority.Refusal)));
            close();
            _interface.Run(0.1);
            Assert.Equal((true, true), (_camera.Node.IsActive, _interface.Get<Attention>().IsFreeFor(PromptPriority.Thought)));
            // Checked before the await, so an offer that never completes fails here and does not
            // hang the test.
            Assert.True(offer.GetAwaiter().IsCompleted);
            Assert.False(await offer);
        }
        // Offers have their own stack, so the main one still holds just the single screen pushed
        // at the start.
        Assert.Equal(1, _interface.Screens.StackSize);
    }

    private sealed class PlainOffer : OfferScreen
    {
        public static RectNode Template() => new PlainOffer().Build(new Image { Color = Look.Wall, IsTouchable = true });
    }

    private sealed class CoveringScreen : PlainScreen
    {
        public static new RectNode Template() => Build(new CoveringScreen());
    }

    private sealed class HomeCamera(StackNavigator navigator, StackNavigator offers, Camera camera) : ScreenGameplayCameraManagerBase<PooledScreen>(offers)
    {
        protected override IReadOnlyList<Type> ScreensToDeactivateCamera => [typeof(CoveringScreen)];
        protected override StackNavigator MainStackNavigator => navigator;
        protected override Camera Camera => camera;
    }
}
