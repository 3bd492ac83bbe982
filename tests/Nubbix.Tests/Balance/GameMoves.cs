/*
 * Turns the live state of a running mini game into mouse clicks and drags. Move picks the action
 * by the MiniGameType in the mini game's container and then steps the host one frame, so a caller
 * can simply loop over it and the game advances even when there is nothing to press. No plan is
 * kept between calls: each one decides afresh from the game's own services.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;
using Nubbix.Game.MiniGames.MusicAndDance;
using Nubbix.Game.MiniGames.Plank;
using Nubbix.Game.MiniGames.Plank.States;
using Nubbix.Game.MiniGames.Snake;
using Nubbix.Game.MiniGames.StairMaster;
using Nubbix.Game.MiniGames.StuffNinja.Items;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.MiniGames.StuffNinja;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.Balance;

/// <summary>Plays any mini game with the mouse, one move per call.</summary>
internal sealed class GameMoves(HeadlessHost host, Container game)
{
    private const float Frame = 1 / 15f;

    private static readonly Vector2 Middle = Camera.Screen / 2;

    public void Move()
    {
        switch (game.Resolve<MiniGameType>())
        {
            case MiniGameType.StairMaster:
                Climb();
                break;
            // If the first note's Y is 850 or more, the case doesn't match and Move just lets a
            // frame pass.
            case MiniGameType.MusicAndDance when game.Resolve<MusicAndDanceUI>().NoteItems is [var note, ..] && note.MiddleOnScreen.Y < 850:
                host.Click(note.MiddleOnScreen);
                break;
            case MiniGameType.BubbleSmile when game.Resolve<Level>() is { IsIdle: true } level:
                // Clicks the slot with the largest group. Its Place is relative to the middle of
                // the screen, hence the offset.
                host.Click(Middle + level.Grid.PlayZone.MaxBy(slot => slot.GetGroup().Count)!.Place);
                host.Run(2, 0.2f);
                break;
            case MiniGameType.Plank:
                Bridge();
                break;
            case MiniGameType.StuffNinja:
                Slice();
                break;
            case MiniGameType.Snake:
                Lead();
                break;
        }
        host.Step(Frame);
    }

    private void Climb()
    {
        if (game.Resolve<StairMasterStartGameProvider>().IsWaiting)
        {
            host.Click(Middle);
            return;
        }
        var (stairs, x) = (game.Resolve<StairsMover>(), game.Resolve<StairMasterBallControllerProvider>().Current.Node.Position.X);
        // Aims for the lane with a star on the next stair, or for the middle lane if there is
        // none.
        var star = Stair.Lanes.FirstOrDefault(lane => stairs.Next.ThingAt(lane)?.Get<Star>() is not null, Stair.Middle);
        // Steers only in the first half of a stair and when the ball is over 0.8 away. With the
        // star at 2 and the ball at 0.5 the distance is 1.5, so the click lands on the right, at x
        // 600.
        if (stairs.Pace.IsPaused || stairs.Part >= 0.5f || MathF.Abs(star - x) <= 0.8f)
            return;
        host.Click(new(star > x ? 600 : 120, 300));
        host.Run(0.1, Frame);
    }

    private void Bridge()
    {
        var state = game.Resolve<MiniGamePlankStateMachine>().CurrentState;
        if (state is PlankStartGameState or PlankStrapState)
            host.Click(Middle);
        if (state is not PlankStrapState)
            return;
        var (plank, goal) = (game.Resolve<StrapController>().Instance, game.Resolve<PlankGameplayManager>().DistanceBetweenBuildings - StrapController.PositionOffset);
        // The click above starts the plank growing and the one below ends it. Half-length frames
        // keep the overshoot past the goal small.
        host.RunUntil(() => plank.Size >= goal || plank.HasStopped, 12, Frame / 2);
        host.Click(Middle);
    }

    private void Slice()
    {
        var things = game.Resolve<SpawningManager>().SpawnedItems.Where(item => !item.IsSliced && item.Type != StuffItemType.Danger);
        // If no item is above Y 250, FirstOrDefault yields a zero vector, which the Y > 0 pattern
        // rejects, so nothing is dragged.
        if (things.Select(item => OnScreen(item.WholeView.Node)).FirstOrDefault(place => place.Y > 250) is { Y: > 0 } place)
            host.Drag(place - new Vector2(130, 0), place + new Vector2(130, 0), frames: 1);
    }

    private void Lead()
    {
        var path = game.Resolve<SnakePathfinding>();
        // While the snake still has a path to follow, neither branch applies and it is left alone.
        if (!path.CanSelectCell)
            host.Click(new(20, 640));
        else if (path.PathOfCells.Count == 0)
            host.Click(OnScreen(game.Resolve<Box>().Cell.Node));
    }

    private Vector2 OnScreen(Node node) => game.Resolve<Camera>().ToScreen(node.WorldPosition);
}
