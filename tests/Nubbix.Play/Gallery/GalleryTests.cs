/*
 * Drives the gallery scenes in a window and judges them by comparing photos. A test steps frames
 * of a chosen length, keeps a photo as the baseline, acts by mouse or through Game.Do, and
 * measures Album.Difference around a point: above a threshold means a visible change, near zero
 * means none. Place and the local Seen turn node names into screen points, so renaming a node in a
 * gallery breaks the tests that look for it.
 */
using System.Numerics;
using Engine.Desktop;
using Nubbix.Effects;
using Nubbix.Effects.BlackAndWhite;
using Nubbix.Effects.Fog;
using Nubbix.Effects.SpeedLine;
using Nubbix.Effects.VHS;
using Nubbix.UI;

namespace Nubbix.Play.Gallery;

/// <summary>Renders widgets, effects and screens in a real window, operates them with the mouse and saves screenshots for review.</summary>
[Collection(OneAtATime.Windows)]
public class GalleryTests
{
    [Fact]
    public void Every_widget_responds_to_the_mouse()
    {
        var gallery = new WidgetGallery();
        using var host = new WindowHost(gallery);
        host.Run(1, frame: 0.1f);
        var before = Album.Keep(host, "widgets");

        // Message and Praise get an early photo of their own, since the bubble's particles have a
        // Life of just 0.8 and could be gone by the later one.
        foreach (var name in new[] { "Feed", "Wash", "Play" })
            host.Click(Place(host, name));
        host.Run(0.2, frame: 0.05f);
        var praised = Album.Keep(host, "widgets-praised");
        foreach (var name in new[] { "Message", "Praise" })
            Assert.True(Album.Difference(before, praised, Place(host, name), 30) > 0.02f, $"{name} can't be seen");

        foreach (var name in new[] { "Check", "Uncheck", "Switch", "Toggle", "Button" })
            host.Click(Place(host, name));
        host.Drag(Place(host, "Rows"), Place(host, "Rows") + new Vector2(0, 200));
        host.Drag(Place(host, "Carousel"), Place(host, "Carousel") - new Vector2(100, 0));
        host.Run(0.4, frame: 0.1f);
        // Pressing without releasing keeps the button held for the photo and leaves the count at
        // the three clicks on Feed, Wash and Play.
        host.Press(Place(host, "Play"));
        host.Run(0.2, frame: 0.1f);
        var after = Album.Keep(host, "widgets-used");

        Assert.Equal("3", gallery.Clicks.Text);
        foreach (var name in new[] { "Play", "Check", "Uncheck", "Switch", "Toggle", "Button", "Gauge", "Rows", "Carousel" })
            Assert.True(Album.Difference(before, after, Place(host, name), 30) > 0.02f, $"{name} looks as before");
        // The title is the control: it must stay as it was, so a change of the whole picture can't
        // pass for working widgets.
        Assert.InRange(Album.Difference(before, after, Place(host, "Title"), 30), 0, 0.01f);
    }

    [Fact]
    public void Every_effect_changes_the_picture_and_leaves_no_trace()
    {
        var gallery = new EffectGallery();
        using var host = new WindowHost(gallery);
        host.Step();
        var plain = Album.Keep(host, "effects-none");

        var grey = new BlackAndWhitePostRenderer();
        var tape = new VHSPostRenderer();
        var fog = new FogFilter();
        Show("black-and-white", grey, () => grey.On(1, 0.1f));
        Show("vhs", tape, () => tape.Play(0.1f, 5, 0));
        Show("fog", fog, () => fog.SetColor(Color.Hex("BEE1FA"), 0.1f));
        Show("vertical-fog", new VerticalFog(), () => { });
        Show("speed-lines", new SpeedLineFilter(), () => { });

        // Each effect stays on the camera, merely disabled, so the last comparison with the plain
        // photo also covers the effects shown before it.
        void Show(string name, SimpleFilter effect, Action start)
        {
            host.Game.Do(() =>
            {
                gallery.Camera.Add(effect);
                start();
            });
            host.Run(0.3, frame: 0.1f);
            var changed = Album.Keep(host, $"effects-{name}");
            Assert.True(Album.Difference(plain, changed, Camera.Screen / 2, 640) > 0.01f, $"{name} can't be seen");
            effect.Enabled = false;
            host.Step();
            Assert.Equal(0, Album.Difference(plain, host.TakePhoto(), Camera.Screen / 2, 640), 0.0001f);
        }
    }

    [Fact]
    public void Signs_prints_trails_and_flights_show_where_they_are()
    {
        var gallery = new WorldGallery();
        using var host = new WindowHost(gallery);
        host.Step();
        var before = Album.Keep(host, "world");
        var sky = before[2, 2];
        // Forty points, from -20 to 19, are tried because a single one could fall between letters
        // or on a transparent part of the pattern.
        foreach (var name in new[] { "Text", "Picture", "Print" })
            Assert.Contains(Enumerable.Range(-20, 40), x => before.At(Seen(name) + new Vector2(x, 0)) != sky);
        Assert.NotEqual(sky, before.At(Place(host, "Card") + new Vector2(86, 0)));
        // The card's half size is 90 by 160 and its radius 60, so the corner's circle is centred
        // at (30, 100). This point is 56 away on both axes, about 79 in all, and so lies outside
        // the rounded corner.
        Assert.Equal(sky, before.At(Place(host, "Card") + new Vector2(86, 156)));

        var landed = 0;
        gallery.Stars.Landed += () => landed++;
        host.Game.Do(() => _ = gallery.Stars.Fly(host.Game.Scenes.All[0].Root.Find("Card")!, host.Game.Scenes.All[0].Root.Find("Gauge")!, 6));
        for (var i = 0; i < 16; i++)
        {
            // SinCos returns the sine first. The angle runs from 0 to 2.4, which takes the blade
            // along an arc of radius 5 from (5, -5) to about (-3.7, -1.6).
            var (y, x) = MathF.SinCos(i * 0.16f);
            gallery.Blade.Position = new Vector3(5 * x, 5 * y - 5, 2);
            gallery.Print.Tile(new Vector2(6), new Vector2(i * 0.04f, 0));
            host.Step(0.03f);
        }
        var after = Album.Keep(host, "world-moving");
        foreach (var name in new[] { "Blade", "Print" })
            Assert.True(Album.Difference(before, after, Seen(name), 30) > 0.02f, $"{name} looks as before");
        host.Run(1.5, frame: 0.1f);
        Assert.Equal(6, landed);

        Vector2 Seen(string name) => gallery.Camera.ToScreen(host.Game.Scenes.All[0].Root.Find(name)!.WorldPosition + new Vector3(0, 0.15f, 0));
    }

    [Fact]
    public void Every_kind_of_screen_opens_and_closes()
    {
        using var host = new WindowHost(new ScreenGallery());
        // Modals and loaders share the type QueueNavigator, so only the id tells them apart.
        var (screens, modals, loaders) = (Get<StackNavigator>(NavigatorId.RootScreens), Get<QueueNavigator>(NavigatorId.RootModals), Get<QueueNavigator>(NavigatorId.RootLoader));
        Show("screens-none", () => { });
        var shelf = Show("screens-shelf", () => screens.Push<ShelfScreen>());
        var question = Show("screens-modal", () => modals.Enqueue<QuestionModal>());
        Assert.True(Album.Difference(shelf, question, new Vector2(360, 1000), 100) > 0.02f, "the modal should blur what is behind it");

        host.Click(Place(host, "Popup/Close"));
        var closed = Show("screens-modal-closed", () => { });
        Assert.Null(modals.Current);
        Assert.Equal(0, Album.Difference(shelf, closed, Camera.Screen / 2, 640), 0.001f);

        var loader = Show("screens-loader", () => loaders.Enqueue<LoaderAlert>());
        Assert.True(Album.Difference(closed, loader, Camera.Screen / 2, 640) > 0.1f, "the loader should cover everything");

        T Get<T>(string id) => host.Game.Container.Resolve<T>(id);

        Photo Show(string name, Action open)
        {
            host.Game.Do(open);
            host.Run(0.8, frame: 0.1f);
            return Album.Keep(host, name);
        }
    }

    /// <summary>
    /// Follows a path one Find at a time: "Popup/Close" looks for Popup from the root, then for
    /// Close from there. A missing name ends in a null reference exception. It needs a canvas and
    /// uses the first scene.
    /// </summary>
    private static Vector2 Place(WindowHost host, string name) =>
        host.Game.Canvases.All[0].ToScreen(name.Split('/').Aggregate(host.Game.Scenes.All[0].Root, (node, step) => node.Find(step)!).WorldPosition);
}
