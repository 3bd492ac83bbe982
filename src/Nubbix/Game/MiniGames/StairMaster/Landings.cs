using System.Numerics;
using Nubbix.Game.Friends;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>What happens when a hop ends: on icing, on a star, beside a friend's box, on rubbish, or on nothing.</summary>
public sealed class Landings(
    StairsMover mover, StairMasterBallControllerProvider balls, StairMasterProgressManager progress, StairMasterAudioManager audio, StairMasterUI ui, IMiniGameManager game,
    IMiniGameModalProcessor results, MiniGameImpactAccumulator impact, IMiniGamesEventsProvider phases, Scene scene, Tweens tweens, Waits waits) : IInitializable, IGameOverHandler
{
    private const float MeetingTime = 1.4f, GrowTime = 1.2f;

    public void Initialize()
    {
        phases.AddHandler(this);
        mover.OnLanding.AddListener(Land);
    }

    public Task GameOver() => balls.Current.Tumble();

    private void Land(Stair stair)
    {
        impact.TriggerPositiveAction();
        var x = balls.Current.Node.Position.X;
        var thing = stair.ThingAt(x);
        if (stair.IsStageStair)
        {
            waits.Forget(MeetFriend(stair));
        }
        else if (!stair.IsUnder(x) || thing?.Get<Barrier>() is not null)
        {
            mover.Pace.Pause(this);
            audio.Play(StairAudio.Dead);
            game.GameOver();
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
            ui.ShowPoints(1, barrier.Node.WorldPosition + Vector3.UnitY, isCombo: false);
            barrier.Destroy();
        }
    }

    /// <summary>The box opens, and whoever slept in it climbs on.</summary>
    private async Task MeetFriend(Stair stair)
    {
        mover.Pace.Pause(stair);
        balls.Current.StepAside();
        audio.Play(StairAudio.StairTouch);
        stair.Node.Find("Box")!.Get<GiftBox>()!.Open();
        _ = tweens.ScaleTo(balls.Next!.Node, 1, GrowTime).Ease(Ease.OutBack).Delay(0.2f).Follow(scene.TimeScale);
        await waits.Delay(MeetingTime, scene.TimeScale);
        balls.SwapOn(stair);
        Praise(progress.CountStair());
        progress.EndStage();
        results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
        mover.Pace.Resume(stair);
    }

    private void Praise(int points, bool isCombo = false) => ui.ShowPoints(points, balls.Current.Node.Position + new Vector3(1.6f, 1.2f, 0), isCombo);
}
