/*
 * Checks how queued input is spread over frames, so that quick presses, releases and keys are not
 * lost or merged. The tests queue events on the game's Input without stepping, then step the host
 * and read Pointers and Pressed after each frame. At the default step a pointer goes through one
 * press or release per frame, and later events wait their turn.
 */
using System.Numerics;

namespace Engine.Tests;

public class InputTests
{
    [Fact]
    public void A_press_and_release_within_one_frame_reach_the_game_in_two()
    {
        using var host = TestScene.Play(_ => { });
        var input = host.Game.Input;
        input.Down(Input.Mouse, new Vector2(10, 10));
        input.Up(Input.Mouse, new Vector2(12, 10));
        input.Down(Input.Mouse, new Vector2(20, 10));

        var phases = new List<PointerPhase?>();
        for (var i = 0; i < 5; i++)
        {
            host.Step();
            // Null stands for a frame without pointers, so a gap would show up in the comparison.
            phases.Add(input.Pointers.Count > 0 ? input.Pointers[0].Phase : null);
        }

        // The second press is never released, so the pointer goes on reporting Move even though it
        // stands still.
        Assert.Equal([PointerPhase.Down, PointerPhase.Up, PointerPhase.Down, PointerPhase.Move, PointerPhase.Move], phases);
    }

    [Fact]
    public void A_fast_press_and_release_keep_their_own_positions()
    {
        using var host = TestScene.Play(_ => { });
        var input = host.Game.Input;
        input.Down(Input.Mouse, new Vector2(10, 10));
        input.Move(Input.Mouse, new Vector2(50, 10));
        input.Up(Input.Mouse, new Vector2(60, 10));
        input.Move(Input.Mouse, new Vector2(400, 10));

        host.Step();
        Assert.Equal(10, input.Pointers[0].Position.X);
        host.Step();
        // The release keeps its own position, 60, and its delta spans everything since the press:
        // 60 - 10 = 50. The later move to 400 must not leak into it.
        Assert.Equal((PointerPhase.Up, 60, 50), (input.Pointers[0].Phase, input.Pointers[0].Position.X, input.Pointers[0].Delta.X));
    }

    [Fact]
    public void Clicks_in_one_long_frame_are_all_handled_in_that_frame()
    {
        var (button, clicks) = (new Button(), 0);
        button.Clicked += () => clicks++;
        using var host = TestScene.Play(scene => scene.Root.Add(new RectNode("Canvas", new Engine.Canvas(), new RectNode("Button", button, new Image()) { SizeDelta = new Vector2(100) })));
        host.Step();
        for (var i = 0; i < 3; i++)
        {
            host.Game.Input.Down(Input.Mouse, Camera.Screen / 2);
            host.Game.Input.Up(Input.Mouse, Camera.Screen / 2);
        }
        // Six presses and releases are waiting. A long step has to work through them all instead
        // of taking one per frame.
        host.Step(0.2f);
        Assert.Equal(3, clicks);
    }

    [Fact]
    public void A_key_waits_for_the_taps_before_it_and_for_no_others()
    {
        using var host = TestScene.Play(_ => { });
        var input = host.Game.Input;
        Tap();
        input.Press(Key.Back);
        Tap();
        host.Step();
        Assert.Empty(input.Pressed);
        host.Step();
        // The first step delivers only the press of the first tap. The key arrives with its
        // release and does not wait for the second tap, which was queued after it.
        Assert.Equal((PointerPhase.Up, Key.Back), (input.Pointers[0].Phase, input.Pressed.Single()));
        host.Step();
        Assert.Empty(input.Pressed);

        // Queues a complete tap without stepping, so the order of calls is the order in the queue.
        void Tap()
        {
            input.Down(Input.Mouse, new Vector2(10, 10));
            input.Up(Input.Mouse, new Vector2(10, 10));
        }
    }

    [Fact]
    public void Losing_focus_releases_held_pointers()
    {
        using var host = TestScene.Play(_ => { });
        host.Game.Input.Down(Input.Mouse, Vector2.One);
        host.Step();
        host.Game.SetFocus(false);
        host.Step();
        // The pointer ends with an ordinary Up frame, so the game can finish the press, and
        // disappears in the frame after.
        Assert.Equal(PointerPhase.Up, host.Game.Input.Pointers[0].Phase);
        host.Step();
        Assert.Empty(host.Game.Input.Pointers);
    }
}
