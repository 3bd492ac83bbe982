/*
 * Tests the hand that shows the player a gesture, and how it shares attention with input, modals
 * and other hints. Add puts a hand on a screen of its own and returns it with a function that
 * reads its current opacity. A test gives the hand a gesture, whose places are functions so that
 * they can change later, and then runs time in steps that end just before or after the expected
 * change.
 */
using System.Numerics;

namespace Nubbix.Tests.UI;

public class HelpingHandTests
{
    private static readonly Vector2 Elsewhere = new(100, 100);

    [Fact]
    public void The_hand_hides_during_input_and_returns_when_the_player_is_idle()
    {
        using var game = new InterfaceFixture();
        var (hand, alpha) = Add(game);
        hand.Tap(() => new(300, 500));
        game.Run(0.5);
        Assert.Equal(1, alpha());

        game.Host.Game.Input.Down(Input.Mouse, Elsewhere);
        game.Run(5);
        Assert.Equal(0, alpha());
        game.Host.Game.Input.Up(Input.Mouse, Elsewhere);
        game.Run(1.8);
        Assert.Equal(0, alpha());
        // The hand needs 2 idle seconds. The click starts the count again, so 1.8 s later it is
        // still hidden although 3.6 s have passed since the release; at 2.3 s it is back.
        game.Host.Click(Elsewhere);
        game.Run(1.8);
        Assert.Equal(0, alpha());
        game.Run(0.5);
        Assert.Equal(1, alpha());

        hand.Leave();
        game.Run(5);
        Assert.Equal(0, alpha());
    }

    [Fact]
    public void A_delayed_hand_appears_after_its_delay()
    {
        using var game = new InterfaceFixture();
        var (hand, _) = Add(game);
        hand.Tap(() => new(300, 500), delay: 1.5f);
        game.Run(1.4);
        Assert.False(hand.IsShown);
        game.Run(0.2);
        Assert.True(hand.IsShown);

        Vector2? place = new(300, 500);
        // The delay counts from the moment the place becomes available. Setting it to null for 2 s
        // and then back must cause a full new delay: hidden at 0.9 s, shown at 1.1 s.
        hand.TapOnAppearance(() => place, delay: 1);
        for (var appearances = 0; appearances < 2; appearances++)
        {
            game.Run(0.9);
            Assert.False(hand.IsShown);
            game.Run(0.2);
            Assert.True(hand.IsShown);
            place = null;
            game.Run(2);
            place = new(300, 500);
        }
    }

    [Fact]
    public void A_hand_that_left_while_its_screen_was_covered_is_not_seen_at_the_return()
    {
        using var game = new InterfaceFixture();
        var (hand, alpha) = Add(game);
        hand.Tap(() => new(300, 500));
        game.Run(0.5);
        hand.Node.IsActive = false;
        // Leave comes while the node is inactive, and only one step follows the reactivation. The
        // opacity must therefore be 0 already, with no fade-out left to be seen.
        hand.Leave();
        game.Run(1);
        hand.Node.IsActive = true;
        game.Host.Step();
        Assert.Equal(0, alpha());
    }

    [Fact]
    public void An_insisting_hand_finishes_one_gesture_during_a_press()
    {
        using var game = new InterfaceFixture();
        var (hand, alpha) = Add(game);
        // The pointer stays down for the whole test, which would normally keep the hand hidden.
        // ForceGesture lets it show for one gesture: visible after 3 s, gone after 4 s.
        game.Host.Game.Input.Down(Input.Mouse, Elsewhere);
        game.Run(1);
        hand.Rub(() => new(300, 500), () => new(300, 700), new Vector2(100));
        hand.ForceGesture();
        game.Run(3);
        Assert.Equal(1, alpha());
        game.Run(1);
        Assert.Equal(0, alpha());
    }

    [Fact]
    public void Hints_take_turns_and_pause_so_that_the_bubble_gets_one_too()
    {
        using var game = new InterfaceFixture();
        HelpingHand[] hands = [Add(game, priority: PromptPriority.Hint).Item1, Add(game, priority: PromptPriority.Hint).Item1];
        foreach (var hand in hands)
            hand.Tap(() => new(300, 500));
        // Counted from the start, the first hand has its turn at 5 s and the second at 15 s. At 27
        // s neither holds the attention, so a lower priority can have it, and at 43 s the first is
        // back.
        game.Run(5);
        Assert.Equal([true, false], hands.Select(hand => hand.IsShown));
        game.Run(10);
        Assert.Equal([false, true], hands.Select(hand => hand.IsShown));
        game.Run(12);
        Assert.True(game.Get<Attention>().IsFreeFor(PromptPriority.Pastime));
        game.Run(16);
        Assert.Equal([true, false], hands.Select(hand => hand.IsShown));
    }

    [Theory]
    [InlineData(NavigatorId.RootModals)]
    [InlineData(NavigatorId.RootAlerts)]
    public void A_hint_waits_until_the_modal_above_it_is_closed(string layer)
    {
        using var game = new InterfaceFixture();
        var (hand, _) = Add(game, priority: PromptPriority.Hint);
        hand.Tap(() => new(300, 500));
        var modals = game.Get<QueueNavigator>(layer);
        var modal = game.Do(() => modals.Enqueue<PlainModal>());
        game.Run(15);
        Assert.False(hand.IsShown);
        // The modal is closed through a request to its queue. The hand had no turn in 15 s under
        // it but must appear within 3 s of the request.
        game.Host.Do(() => modals.CreateCloseRequest(modal));
        game.Run(3);
        Assert.True(hand.IsShown);
    }

    /// <summary>Runs with a parent that fills the screen and with one that doesn't.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(240)]
    public void The_drag_gesture_follows_moving_end_points(float margin)
    {
        using var game = new InterfaceFixture();
        var (hand, alpha) = Add(game, margin);
        Vector2? from = new Vector2(200, 300), to = new Vector2(500, 900);
        hand.Drag(() => from, () => to);
        var finger = (RectNode)hand.Node.Find("Finger")!;
        game.Run(0.1);
        Assert.InRange(Vector2.Distance(finger.MiddleOnScreen, from.Value), 0, 1);
        // The target changes during the gesture. The finger must reach the new place within 1.5 s
        // and then return to the start for another round.
        to = new Vector2(600, 300);
        Assert.True(game.Host.RunUntil(() => Vector2.Distance(finger.MiddleOnScreen, to.Value) < 1, 1.5));
        Assert.True(game.Host.RunUntil(() => Vector2.Distance(finger.MiddleOnScreen, from.Value) < 1, 1.5));

        // An end point may become null at any time. The hand must then hide without logging an
        // error.
        to = null;
        game.Run(0.5);
        Assert.Equal(0, alpha());
        Assert.Empty(game.Errors);
    }

    private static (HelpingHand, Func<float>) Add(InterfaceFixture game, float margin = 0, PromptPriority priority = PromptPriority.Lesson)
    {
        var node = HelpingHand.Template(idleSeconds: 2, priority);
        var screen = new RectNode("Screen", node).Stretch(bottom: margin);
        game.Host.Do(() => game.Root.Add(screen));
        return (node.Get<HelpingHand>()!, () => node.Get<CanvasGroup>()!.Alpha);
    }
}
