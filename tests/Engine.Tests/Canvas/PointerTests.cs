/*
 * Checks which element a pointer reaches and what it does there: clicks, blocking, focus loss and
 * list scrolling. Each test builds its elements with Button, starts them with Play and then sends
 * input through the host. Buttons write their names to _clicks, so the list shows both which
 * buttons fired and in what order. Play also stores the scene in _scene, which lets a test add
 * further canvases while the game runs; it must therefore be called before _scene is used.
 */
using System.Numerics;

namespace Engine.Tests.Canvas;

public class PointerTests
{
    private readonly List<string> _clicks = [];
    private Scene _scene = null!;

    /// <summary>Starts a game with these elements on one canvas. Their positions are relative to the screen's centre.</summary>
    private HeadlessHost Play(params RectNode[] elements) => TestScene.Play(scene =>
    {
        _scene = scene;
        scene.Root.Add(new RectNode("Low", [new Engine.Canvas { Order = 1 }, .. elements]));
    });

    private RectNode Button(string name, Vector2 place, params IPart[] parts)
    {
        var button = new Button();
        button.Clicked += () => _clicks.Add(name);
        return new RectNode(name, [button, .. parts]) { AnchoredPosition = place };
    }

    /// <summary>
    /// Turns an offset from the screen's centre into the screen position that the input expects,
    /// with y up.
    /// </summary>
    private static Vector2 At(float x, float y) => new(360 + x, 640 + y);

    [Fact]
    public void A_click_reaches_the_topmost_element_and_passes_through_empty_areas()
    {
        // The buttons overlap between x 0 and 50, where the later sibling lies on top. The click
        // at 20 therefore goes to "above", and the one at -40 touches only "below".
        using var host = Play(Button("below", new(0, 0)), Button("above", new(50, 0)));
        var pointers = host.Game.Container.Resolve<PointerRouter>();
        host.Click(At(20, 0));
        host.Click(At(-40, 0));
        Assert.Equal(["above", "below"], _clicks);
        Assert.Equal("below", pointers.Selected?.Name);

        // Pressing on an empty area also clears the selection that the last click left.
        host.Game.Input.Down(Input.Mouse, At(0, 300));
        host.Step();
        Assert.False(pointers.IsOverInterface(Input.Mouse));
        Assert.Null(pointers.Selected);

        // a press that began outside the UI doesn't count as over the UI, even when it is dragged there
        host.Game.Input.Move(Input.Mouse, At(0, 0));
        host.Step();
        Assert.False(pointers.IsOverInterface(Input.Mouse));
        host.Game.Input.Up(Input.Mouse, At(0, 0));
        host.Step();
        Assert.Equal(2, _clicks.Count);
    }

    [Fact]
    public void A_nested_canvas_gives_the_same_screen_positions()
    {
        var hand = new RectNode("Hand");
        using var host = Play(new RectNode("Care", new RectNode("Hands", new Engine.Canvas(), hand).Stretch()).Stretch(bottom: 120));
        // The stretched parent covers y 120 to 1280, so its middle is at 700, which is 60 above
        // the screen's centre.
        Assert.Equal(At(0, 60), hand.MiddleOnScreen);
    }

    [Fact]
    public void A_canvas_group_blocks_pointers_even_at_alpha_zero()
    {
        using var host = Play(Button("below", new(0, 0)));
        var group = new CanvasGroup { Alpha = 0 };
        // A higher Order puts this canvas over the one from Play, and its cover fills the whole
        // screen.
        host.Do(() => _scene.Root.Add(new RectNode("High", new Engine.Canvas { Order = 2 }, group, new RectNode("Cover", new Image { IsTouchable = true }) { Size = Camera.Screen })));
        host.Click(At(0, 0));
        Assert.Empty(_clicks);

        group.BlocksPointer = false;
        host.Click(At(0, 0));
        Assert.Equal(["below"], _clicks);
    }

    [Fact]
    public void The_second_tap_of_a_double_tap_does_not_click_a_button_that_the_first_one_revealed()
    {
        var door = Button("door", new(0, 0));
        using var host = Play(door);
        // This second handler runs after the one that logs the name, and puts a new button exactly
        // where the door was tapped.
        door.Get<Button>()!.Clicked += () => _scene.Root.Add(new RectNode("High", new Engine.Canvas { Order = 2 }, Button("room", new(0, 0))));
        host.Click(At(0, 0));
        host.Click(At(5, 0));
        Assert.Equal(["door"], _clicks);

        // the second click of a double click missed the new button, but continued tapping reaches it
        for (var tap = 0; tap < 4; tap++)
        {
            host.Click(At(0, 0));
            host.Run(0.1);
        }
        // Contains, because the test does not fix how many of the four taps get through.
        Assert.Contains("room", _clicks);
    }

    [Fact]
    public void A_button_in_a_non_interactable_group_blocks_the_pointer_but_does_nothing()
    {
        var group = new CanvasGroup { IsInteractable = false };
        using var host = Play(Button("below", new(0, 0)), new RectNode("Panel", group, Button("resting", new(0, 0))));
        host.Click(At(0, 0));
        // The resting button lies on top, so an empty list proves both that it ignored the click
        // and that it did not let it through to "below".
        Assert.Empty(_clicks);
        group.IsInteractable = true;
        host.Click(At(0, 0));
        Assert.Equal(["resting"], _clicks);
    }

    [Fact]
    public void Losing_focus_while_a_button_is_held_does_not_click_it()
    {
        using var host = Play(Button("held", new(0, 0)));
        host.Game.Input.Down(Input.Mouse, At(0, 0));
        host.Step();
        host.Game.SetFocus(false);
        // Losing focus ends the press with an Up phase in the next frame, which must not count as
        // a click. The second step leaves time for a late one.
        host.Step();
        host.Step();
        Assert.Empty(_clicks);
    }

    [Fact]
    public void Dragging_a_list_by_a_button_scrolls_with_inertia_and_does_not_click()
    {
        var content = new RectNode("Content", Button("row", new(0, 0))) { Size = new(200, 2000), Anchor = new(0.5f, 1), Pivot = new(0.5f, 1) };
        var list = new ScrollList { Content = content };
        using var host = Play(new RectNode("List", list, new Clip(), content) { Size = new(200, 400) });
        // Moves the row from the content's middle to 50 below its top edge. That puts it at y 150
        // on the screen, where the drag begins.
        content.Children[0].Position += new Vector3(0, 950, 0);
        host.Step();

        host.Drag(At(0, 150), At(0, 190), frames: 4);
        Assert.Empty(_clicks);
        var released = content.AnchoredPosition.Y;
        // A range, since the content need not follow the 40 units of the drag exactly.
        Assert.InRange(released, 25, 60);
        host.Run(0.2);
        Assert.True(content.AnchoredPosition.Y > released + 20, "it should keep scrolling by inertia");

        // after overshooting its end, the list springs back
        list.Velocity = new Vector2(0, 9000);
        host.Run(4);
        // The content is 2000 high and the list 400, so the last valid position is 1600.
        Assert.Equal(1600, content.AnchoredPosition.Y, 1f);
        Assert.Equal(Vector2.Zero, list.Velocity);

        content.AnchoredPosition = new Vector2(0, 500);
        host.Game.Input.Turn(new Vector2(0, 120));
        host.Run(3);
        // The wheel turn of 120 is added to the starting position of 500.
        Assert.Equal(620, content.AnchoredPosition.Y, 10f);

        // a vertical scroll position of 0 is the bottom and 1 the top; scrolling from code also raises Scrolled
        var scrolls = 0;
        list.Scrolled += () => scrolls++;
        list.Part = new Vector2(0, 0.25f);
        host.Step();
        host.Step();
        // A part of 0.25 lies three quarters down from the top: 0.75 * 1600 = 1200. Two steps
        // raise the event once.
        Assert.Equal((new Vector2(0, 0.25f), 1200, 1), (list.Part, content.AnchoredPosition.Y, scrolls));

        // clipped rows can't be touched outside the list
        content.AnchoredPosition = new Vector2(0, 200);
        // Scrolled by 200, the row's centre is at y 350, above the list's top edge at 200.
        host.Click(At(0, 350));
        Assert.Empty(_clicks);
    }
}
