/*
 * Tests small interface parts, from timers and checkboxes to scrolling lists, by playing them in a
 * headless host. Play wraps the given parts in a canvas and starts a scene with them. A test then
 * sends clicks or pointer moves, or changes a part inside host.Do, and advances the clock with
 * Step or Run before it reads the result. Many checks come in pairs, one just before an animation
 * should end and one after, so the durations passed to Run are part of what is tested.
 */
using System.Numerics;

namespace Nubbix.Tests.UI.Components;

public class WidgetTests
{
    private static readonly Vector2 Middle = Camera.Screen / 2;

    private static HeadlessHost Play(params IPart[] parts) =>
        TestScene.Play(scene => scene.Root.Add(new RectNode("Canvas", [new Canvas(), .. parts])));

    /// <summary>
    /// MinutesAfterHours changes its units with the length: 3600 s gives 01:00 in hours and
    /// minutes, while 3599 s gives 59:59 in minutes and seconds. An unknown format gives an empty
    /// text.
    /// </summary>
    [Theory]
    [InlineData(TimerDisplayerFormat.Default, 60, "1:00")]
    [InlineData(TimerDisplayerFormat.AdditionalZeroForMinutes, 3600, "60:00")]
    [InlineData(TimerDisplayerFormat.WithHours, 3600, "01:00:00")]
    [InlineData(TimerDisplayerFormat.MinutesAfterHours, 3600, "01:00")]
    [InlineData(TimerDisplayerFormat.MinutesAfterHours, 3599, "59:59")]
    [InlineData("nonsense", 60, "")]
    public void A_timer_shows_in_its_format(string format, int seconds, string expected)
    {
        var (label, displayer) = (new Label { Text = "?" }, new TimerDisplayer { TimerFormat = format });
        using var host = Play(new RectNode("Timer", label, displayer));
        displayer.SetTimer(new Nubbix.Utils.Timer(host.Game.Clock, seconds));
        host.Step();
        Assert.Equal(expected, label.Text);
        // A log entry is expected for the unknown format and for no other, so a valid format that
        // logs something fails here.
        Assert.Equal(expected == "", host.Log.Count > 0);
    }

    [Fact]
    public void A_checkbox_reports_each_tap_once_and_hides_its_mark_after_the_animation()
    {
        var mark = new RectNode("Mark", new Image());
        var checkbox = new Checkbox { IsActive = true, ButtonComponent = new Button(), CheckImage = mark.Get<Graphic>()! };
        var changes = new List<bool>();
        checkbox.OnStatusChange.AddListener(changes.Add);
        using var host = Play(new RectNode("Box", checkbox, checkbox.ButtonComponent, mark));
        host.Step();
        Assert.True(mark.IsActive);

        // The box starts checked, so the first tap reports false. The mark is still active 0.2 s
        // later and gone after 0.4 s, which shows that it is deactivated only when its animation
        // is over.
        host.Click(Middle);
        Assert.Equal([false], changes);
        host.Run(0.2);
        Assert.True(mark.IsActive);
        host.Run(0.2);
        Assert.False(mark.IsActive);

        host.Click(Middle);
        host.Run(0.4);
        Assert.Equal([false, true], changes);
        // The mark was animated away before, so this checks that showing it again brings it back
        // to full size.
        Assert.Equal(Vector3.One, mark.Scale);
    }

    [Fact]
    public void A_progress_bar_finishes_a_step_when_the_next_begins_and_sparkles_until_the_last()
    {
        var (fill, sparkles) = (new Image { Kind = ImageKind.Filled }, Sparkles.Emitter(Color.White));
        var bar = new ProgressBar { Fill = fill, Sparkles = sparkles };
        using var host = Play(new RectNode("Bar", bar, fill, new RectNode("Sparkles", sparkles)));
        host.Step();
        host.Do(() => bar.ChangeAnimated(40, 0, 80));
        host.Run(0.1);
        Assert.InRange(bar.Current, 1, 39);
        // The first step towards 40 has run for only 0.1 s. Starting the next one must put Current
        // at exactly 40 at once, so that the second step begins from there.
        host.Do(() => bar.ChangeAnimated(80));
        Assert.Equal(40, bar.Current);
        host.Run(0.35);
        // The fill is already full at 0.35 s while the sparkles still play; they stop within the
        // next 0.1 s.
        Assert.Equal((1f, true), (fill.FillAmount, sparkles.IsPlaying));
        host.Run(0.1);
        Assert.False(sparkles.IsPlaying);

        // a bar whose minimum equals its maximum is drawn either empty or full
        (bar.Minimum, bar.Maximum, bar.Current) = (5, 5, 5);
        // With both limits at 5 the usual share would be a division by zero. A Current of 5 must
        // give 0, and 6 must give 1.
        host.Step();
        Assert.Equal(0, fill.FillAmount);
        bar.Current = 6;
        host.Step();
        Assert.Equal(1, fill.FillAmount);
    }

    [Theory]
    [InlineData(FillKind.Radial, 30)]
    [InlineData(FillKind.Right, -25)]
    public void Sparkles_are_at_the_tip_of_the_fill(FillKind kind, float x)
    {
        var (fill, sparkles) = (new Image { Kind = ImageKind.Filled, Fill = kind }, Sparkles.Emitter(Color.White));
        var tip = new RectNode("Sparkles", sparkles);
        using var host = Play(new RectNode("Bar", new ProgressBar { Fill = fill, Sparkles = sparkles, Current = 25 }, fill, tip) { Size = new(100) });
        host.Step();
        // The bar is 100 wide and a quarter full. Filled to the right, its tip is at -50 + 25 =
        // -25 from the centre; filled radially, the tip is a quarter turn round, level with the
        // centre and 30 to its right.
        Assert.True(Vector3.Distance(new(x, 0, 0), tip.Position) < 0.01f);
    }

    [Fact]
    public void A_pointer_down_button_fires_once_on_press_and_not_while_disabled()
    {
        var (button, taps) = (new PointerDownButton(), 0);
        button.Clicked += () => taps++;
        using var host = Play(new RectNode("Button", button));
        host.Game.Input.Down(Input.Mouse, Middle);
        host.Step();
        Assert.Equal(1, taps);
        host.Game.Input.Up(Input.Mouse, Middle);
        host.Step();
        button.IsInteractable = false;
        host.Click(Middle);
        // The count is still 1 after both the release and the click on the disabled button, so
        // neither of them fired.
        Assert.Equal(1, taps);
    }

    [Fact]
    public void A_drop_button_matches_its_list_even_when_pressed_during_the_animation()
    {
        var (enable, disable) = (new Sprite(new Texture(1, 1)), new Sprite(new Texture(1, 1)));
        var items = new[] { new DropdownItem { EndPoint = -100 }, new DropdownItem { EndPoint = -200, Delay = 100 } };
        var list = new DropdownList { Items = items };
        var image = new Image();
        using var host = Play(
            new RectNode("List", [list, .. items.Select(item => new RectNode("Item", item))]) { IsActive = false },
            new RectNode("Button", image, new Button(), new DropButton { Enable = enable, Disable = disable, Items = list }));

        host.Click(Middle);
        host.Run(0.5);
        // The second item travels furthest and starts 100 ms late, so its arrival at -200 shows
        // that the whole list is open. An open list goes with the Disable sprite.
        Assert.Equal((true, -200f, disable), (list.Node.IsActive, items[1].Node.Position.Y, image.Sprite));

        // a click while the list is closing doesn't open it again
        for (var click = 0; click < 2; click++)
        {
            // The first click starts the closing and the second arrives during it. The list stays
            // active until its items are back, so the sprite is what shows the direction.
            host.Click(Middle);
            Assert.Equal((true, enable), (list.Node.IsActive, image.Sprite));
        }
        host.Run(1);
        Assert.Equal((false, 0f, enable), (list.Node.IsActive, items[1].Node.Position.Y, image.Sprite));

        host.Click(Middle);
        host.Run(1);
        Assert.Equal((true, -200f, disable), (list.Node.IsActive, items[1].Node.Position.Y, image.Sprite));
    }

    [Fact]
    public void An_image_slides_in_to_the_same_place_every_time()
    {
        var image = new Image();
        var node = new RectNode("Image", image, new SlideInAppearanceImage { InitialOffset = new(100, 0) }) { AnchoredPosition = new(20, 0) };
        using var host = Play(node);
        // The first pass stops after about 0.1 s, in the middle of the slide. The second must
        // still start near 20 + 100 = 120 and end at 20, so the resting place may not be taken
        // from the interrupted position.
        foreach (var seconds in new[] { 0.1, 0.3 })
        {
            host.Do(() => node.IsActive = false);
            host.Do(() => node.IsActive = true);
            host.Run(0.001);
            Assert.InRange(node.AnchoredPosition.X, 90, 120);
            Assert.InRange(image.Color.A, 0, 0.3f);
            host.Run(seconds);
        }
        Assert.Equal((20, 1), (node.AnchoredPosition.X, image.Color.A));
    }

    [Fact]
    public void An_element_moves_to_its_place_after_its_delay()
    {
        // Delay is in milliseconds and Duration in seconds: the move starts at 0.5 s and ends at
        // 0.7 s, between the two checks at 0.4 s and 0.8 s.
        var node = new RectNode("Late", new AnimatedSpawn { EndPoint = -80, Duration = 0.2f, Delay = 500 });
        using var host = Play(node);
        host.Run(0.4);
        Assert.Equal(0, node.Position.Y);
        host.Run(0.4);
        Assert.Equal(-80, node.Position.Y);
    }

    [Fact]
    public void A_bubble_shows_only_words_that_it_has()
    {
        ParticleSystem word = new() { Burst = 1, Life = 0.2f }, effect = new() { Rate = 10 };
        var praise = new DisappearingBubble { Bubbles = [new(word, BubbleText.Cool)], Effect = effect, Delay = 300 };
        using var host = Play(new RectNode("Praise", praise, effect, new RectNode("Word", word)));
        host.Do(() => praise.Show(BubbleText.Perfect));
        // Perfect has no entry in Bubbles, so the effect must not start and one log entry is made
        // instead.
        Assert.Equal((false, 1), (effect.IsPlaying, host.Log.Count));
        host.Do(() => praise.Show(BubbleText.Cool));
        Assert.Equal((true, true), (effect.IsPlaying, word.IsPlaying));
        host.Run(0.4);
        Assert.Equal((false, false), (effect.IsPlaying, word.IsPlaying));
    }

    /// <summary>
    /// Holds the entry number that the Init callback gives a card, so that the test can read which
    /// entry a recycled card now shows.
    /// </summary>
    private sealed class Card : Component
    {
        public int Index { get; set; }
    }

    [Fact]
    public void A_swipe_panel_waits_at_its_end_until_the_pointer_has_come_back()
    {
        var panel = new RectNode("Panel", new SwipePanel(topY: 0, bottomY: -300), new Image { IsTouchable = true }) { Size = new(400) };
        using var host = Play(panel);
        // The pointer goes 200 past the start and back to 120, still beyond the panel's upper end,
        // so the panel stays at 0. At -60 it follows by about 60. Had it moved as soon as the
        // pointer turned back, it would have gone 260 down.
        Drag(0, 200, 120);
        Assert.Equal(0, panel.AnchoredPosition.Y);
        Drag(-60);
        Assert.InRange(panel.AnchoredPosition.Y, -90, -30);

        // A place of 0 presses the pointer and other places move it. Nothing releases it, so the
        // second call continues the same drag.
        void Drag(params int[] places)
        {
            foreach (var place in places)
            {
                if (place == 0)
                    host.Game.Input.Down(Input.Mouse, Middle);
                else
                    host.Game.Input.Move(Input.Mouse, Middle + new Vector2(0, place));
                host.Step();
            }
        }
    }

    private sealed class Cards : LoopedScrollView<Card>;

    [Theory]
    [InlineData(true, 5, new[] { 4, 0, 1, 2, 3, 4 }, new[] { 3, 4, 0, 1, 2, 3 })]
    [InlineData(false, 2, new[] { 1, 0, 1, 0, 1, 0 }, new[] { 0, 1, 0, 1, 0, 1 })]
    public void A_looped_list_never_ends(bool isHorizontal, int entries, int[] atFirst, int[] afterOneBack)
    {
        var content = new RectNode("Content");
        var list = new ScrollList { Content = content };
        var cards = new Cards { ScrollRect = list, IsHorizontal = isHorizontal, ItemsSpacing = 10 };
        using var host = Play(new RectNode("View", list, cards, content) { Size = new(300) });
        host.Do(() => cards.Init(entries, (card, index) => card.Index = index, () => new RectNode("Card", new Card())));
        Assert.Equal(atFirst, cards.Items.Select(card => card.Index));
        // Entry 0 is in slot 1 now. Scrolling back by one unit moves the last card to the front,
        // which puts entry 0 in slot 2, where it is compared below.
        var first = cards.Items[1].Node.WorldPosition;

        var away = isHorizontal ? new Vector2(1, 0) : new Vector2(0, -1);
        content.AnchoredPosition += away;
        host.Step();
        Assert.Equal(afterOneBack, cards.Items.Select(card => card.Index));

        // recycling a card must not make the visible ones jump: they move only by the one canvas unit that was scrolled
        Assert.True(Vector3.Distance(first, cards.Items[2].Node.WorldPosition) < 1.01f * Canvas.UnitsToWorld);

        list.Velocity = -3000 * away;
        host.Run(3);
        // After a long throw the other way the offset is still between 110, one card with its
        // spacing, and 370, the content's length less the view's. Recycling keeps it there however
        // many entries pass.
        Assert.InRange(content.AnchoredPosition.Length(), 110, 670 - 300);
    }
}
