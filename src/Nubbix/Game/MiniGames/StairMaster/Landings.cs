using System.Numerics;
using Nubbix.Game.Friends;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Handles the end of a hop: on a plain stair, a star, a barrier or the stair that ends a stage, or beside the stair.</summary>
public sealed class Landings(
    StairsMover mover, StairMasterBallControllerProvider balls, StairMasterProgressManager progress, StairMasterAudioManager audio, StairMasterUI ui, IMiniGameManager game,
    IMiniGameModalProcessor results, MiniGameImpactAccumulator impact, IMiniGamesEventsProvider phases, TimeScale pace, Waits waits) : IInitializable, IGameOverHandler
{
    private const float MeetingTime = 1.4f;

    public void Initialize()
    {
        phases.AddHandler(this);
        mover.OnLanding.AddListener(Land);
    }

    public Task GameOver() => balls.Current.Tumble();

    private void Land(Stair stair)
    {
        var x = balls.Current.Node.Position.X;
        var thing = stair.ThingAt(x);
        if (!stair.IsStageStair && (!stair.IsUnder(x) || thing?.Get<Barrier>() is not null))
        {
            mover.Pace.Pause(this);
            audio.Play(StairAudio.Dead);
            game.GameOver();
            return;
        }

        impact.TriggerPositiveAction();
        if (stair.IsStageStair)
        {
            waits.Forget(MeetFriend(stair));
        }
        else if (thing?.Get<Star>() is { } star)
        {
            Take(star, stair);
        }
        else
        {
            audio.Play(StairAudio.StairTouch);
            Praise(progress.CountStair());
        }
    }

    private void Take(Star star, Stair stair)
    {
        star.Take();
        var barriers = stair.Barriers.ToArray();
        var (points, isCombo) = progress.CountStar(barriers.Length);
        audio.Play(isCombo ? StairAudio.StarCombo : StairAudio.StarTouch);
        Praise(points, isCombo);
        if (!isCombo)
            return;
        foreach (var barrier in barriers)
        {
            ui.ShowPoints(1, barrier.Node.WorldPosition + 2 * Vector3.UnitY, isCombo: false);
            barrier.Destroy();
        }
    }

    /// <summary>Opens the stair's gift box, hands control to the friend inside and ends the stage.</summary>
    private async Task MeetFriend(Stair stair)
    {
        mover.Pace.Pause(stair);
        progress.EndStage();
        audio.Play(StairAudio.StairTouch);
        stair.Node.Find("Box")!.Get<GiftBox>()!.Open();
        balls.Wake(stair.Companion!);
        await waits.Delay(MeetingTime, pace);
        balls.SwapOn(stair);
        Praise(progress.CountStair());
        results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
        mover.Pace.Resume(stair);
    }

    /// <summary>Shows the points beside the character, on the side with more room.</summary>
    private void Praise(int points, bool isCombo = false)
    {
        var place = balls.Current.Node.Position;
        ui.ShowPoints(points, place + new Vector3(place.X > Stair.Middle ? -1.7f : 1.7f, 1.2f, 0), isCombo);
    }
}
