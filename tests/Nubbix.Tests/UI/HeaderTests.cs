/*
 * Tests the header of the root interface: its buttons, its panels and the choice of the setup that
 * it shows. The constructor makes an InterfaceFixture and takes the Header from its container. The
 * tests push screens, click through the fixture and run frames until the header has caught up.
 * Push is for a screen that needs its own HeaderSetup, while plain screens use their default one.
 */
using System.Numerics;

namespace Nubbix.Tests.UI;

public sealed class HeaderTests : IDisposable
{
    private readonly InterfaceFixture _interface = new();
    private readonly Header _header;

    public HeaderTests() => _header = _interface.Get<Header>();

    public void Dispose() => _interface.Dispose();

    private static HeaderSetup Setup(bool properties = false, LootBoxPanelPosition lootBoxes = LootBoxPanelPosition.Center, Action? close = null) =>
        new(true, true, true, true, properties, lootBoxes, close);

    private PlainScreen Push(HeaderSetup setup)
    {
        // the header reads the screen's HeaderSetup during Push, before this code can set it; adding and removing a visual setup makes the header read it again
        var screen = _interface.Push<PlainScreen>();
        screen.HeaderSetup = setup;
        _header.AddVisualSetup(setup);
        _interface.Run(0.02);
        _header.RemoveVisualSetup(setup);
        _interface.Run(0.02);
        return screen;
    }

    [Fact]
    public void The_right_button_opens_the_settings_only_where_there_is_nothing_to_close()
    {
        _interface.Run(1);
        Assert.Equal((true, false), (_header.SettingsButton.Node.IsActive, _header.CloseButton.Node.IsActive));

        _interface.Push<PlainScreen>();
        _interface.Run(1);
        Assert.Equal((false, true), (_header.SettingsButton.Node.IsActive, _header.CloseButton.Node.IsActive));

        _interface.Click(_header.CloseButton.Node);
        _interface.Run(1);
        Assert.Equal(0, _interface.Screens.StackSize);
        Assert.Equal((true, false), (_header.SettingsButton.Node.IsActive, _header.CloseButton.Node.IsActive));
    }

    [Fact]
    public void A_double_click_closes_only_one_screen()
    {
        _interface.Push<PlainScreen>();
        _interface.Push<PlainScreen>();
        _interface.Run(1);

        // Nothing runs between the two clicks beyond what Click itself does, so the second arrives
        // while the first screen is still closing. It must be ignored, leaving one of the two
        // screens.
        _interface.Click(_header.CloseButton.Node);
        _interface.Click(_header.CloseButton.Node);

        Assert.Equal(1, _interface.Screens.StackSize);
    }

    [Fact]
    public void A_click_in_the_frame_of_a_screen_change_does_not_close_the_new_screen()
    {
        _interface.Push<PlainScreen>();
        _interface.Run(1);

        // Both calls share one callback, so no frame passes between them and the button is clicked
        // before the header has had time to react to the new screen.
        _interface.Host.Do(() =>
        {
            _interface.Screens.ResetTo<PlainScreen>();
            _header.CloseButton.Button.Click();
        });

        Assert.Equal(1, _interface.Screens.StackSize);
    }

    [Fact]
    public void A_screen_can_supply_its_own_close_handler()
    {
        var calls = 0;
        Push(Setup(close: () => calls++));
        _interface.Run(1);

        _interface.Click(_header.CloseButton.Node);

        // The stack still holds the screen, so the supplied handler replaces the usual closing and
        // isn't run in addition to it.
        Assert.Equal((1, 1), (calls, _interface.Screens.StackSize));
    }

    [Fact]
    public void The_pets_needs_slide_out_and_in()
    {
        var panel = _header.PropertiesPanel;
        Push(Setup(properties: true));
        Assert.Equal((true, -210), (panel.Node.IsActive, panel.HorizontalLayoutRectTransform.AnchoredPosition.X));
        // The slide in waits: the panel is still at -210 after 0.35 s and has reached 0 after 0.75
        // s.
        _interface.Run(0.35);
        Assert.Equal(-210, panel.HorizontalLayoutRectTransform.AnchoredPosition.X);
        _interface.Run(0.4);
        Assert.Equal(0, panel.HorizontalLayoutRectTransform.AnchoredPosition.X);

        // The default setup of a PlainScreen has no properties, so the panel slides out. It must
        // stay active on the way, or it would vanish instead of sliding.
        _interface.Push<PlainScreen>();
        _interface.Run(0.15);
        Assert.InRange(panel.HorizontalLayoutRectTransform.AnchoredPosition.X, -209, -1);
        Assert.True(panel.Node.IsActive);
        _interface.Run(0.2);
        Assert.False(panel.Node.IsActive);
    }

    [Fact]
    public void The_most_recently_added_visual_setup_wins()
    {
        // The first flag controls the bar and the second the experience bar, so the two setups can
        // be told apart by what is active.
        var (first, second) = (new HeaderSetup(true, false, true, true, false, default), new HeaderSetup(false, true, true, true, false, default));
        _header.AddVisualSetup(first);
        _header.AddVisualSetup(second);
        _interface.Run(0.02);
        Assert.False(_header.Bar.IsActive);

        _header.RemoveVisualSetup(second);
        _interface.Run(0.02);
        Assert.Equal((true, false), (_header.Bar.IsActive, _header.ExperienceBar.Node.IsActive));

        _header.AddVisualSetup(second);
        // Only the older setup goes, so second stays in force and the bar stays hidden. Removing a
        // setup must not disturb a newer one.
        _header.RemoveVisualSetup(first);
        _interface.Run(0.02);
        Assert.False(_header.Bar.IsActive);
    }

    [Fact]
    public void Content_can_start_below_the_header()
    {
        var content = new RectNode("Content", new HeaderOffsetProvider()).Stretch();
        _interface.Host.Do(() => _interface.Root.Add(content));
        // The content still reaches the bottom of the root and loses exactly the bar's height at
        // the top.
        Assert.Equal((0, _header.Bar.Size.Y), (content.AnchorMin.Y, _interface.Root.Size.Y - content.Size.Y));
    }

    [Fact]
    public void The_loot_boxes_move_from_where_they_are()
    {
        _interface.Run(1);
        var rect = _header.LootBoxAmountPanel.RectTransform;
        // AnchoredPosition is measured from the anchor, which changes with the panel's side, so
        // its values before and after can't be compared. PlaceInParent can: one frame later the
        // panel may be at most 2 units away.
        var before = rect.PlaceInParent;
        Assert.Equal(-8, rect.AnchoredPosition.X);

        _header.AddVisualSetup(Setup(lootBoxes: LootBoxPanelPosition.Right));
        _interface.Run(0.01);
        Assert.InRange(Vector2.Distance(before, rect.PlaceInParent), 0, 2);

        _interface.Run(0.35);
        Assert.Equal((-80, 1), (rect.AnchoredPosition.X, rect.AnchorMin.X));
    }
}
