using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Filming;

/// <summary>
/// Points at the film button until the player has opened the recording screen. It doesn't point while the game suggests the lesson of another activity.
/// </summary>
public sealed class VideoRecordingButtonTutorialManager(HelpingHand hand, RectNode button, ITutorialService tutorial, TargetGameActivityMonitor activities, Places places) : IInitializable
{
    private bool ShouldPoint => button.IsActiveInTree && !tutorial.IsStepCompleted(TutorialStep.VideoRecordingScreenOpen)
        && (activities.TargetActivityType == GameActivityType.Camera || !activities.IsAvailable(typeof(TutorialAvailabilityChecker)));

    public void Initialize()
    {
        // the tab bar would cover a hand below the button
        hand.PointsDown = places.HaveTabs;
        var offset = places.HaveTabs ? new Vector2(-14, 44) : HomeTile.BelowCaption;
        hand.Tap(() => ShouldPoint ? button.MiddleOnScreen + offset : null);
    }
}

/// <summary>Guides the player through the first recording: start, make a face, stop and accept.</summary>
public sealed class VideoRecordingScreenTutorialManager(
    HelpingHand hand, VideoRecordingScreen screen, RectNode record, RectNode taunt, ITutorialService tutorial, IRemoteConfigService remoteConfig, Waits waits) : IInitializable
{
    private Waits? _filming;

    public void Initialize()
    {
        tutorial.SetStepCompleted(TutorialStep.VideoRecordingScreenOpen);
        screen.OnRecStart.AddListener(HandleRecStart, waits.Owner);
        screen.OnRecStatusChange.AddListener(HandleRecStatusChange, waits.Owner);
        screen.OnRecFinish.AddListener(HandleRecFinish, waits.Owner);
        if (tutorial.IsStepCompleted(TutorialStep.VideoRecordingStart))
            return;
        // the first visit is about filming only
        screen.OutfitButton.IsActive = false;
        hand.Tap(() => screen.IsReady ? record.MiddleOnScreen : null);
    }

    private void HandleRecStart()
    {
        hand.Leave();
        tutorial.SetStepCompleted(TutorialStep.VideoRecordingStart);
        taunt.IsActive = !tutorial.IsStepCompleted(TutorialStep.VideoRecordingTaunt);
        tutorial.SetStepCompleted(TutorialStep.VideoRecordingTaunt);
        if (!tutorial.IsStepCompleted(TutorialStep.VideoRecordingStop))
            PointAtStop();
    }

    private void PointAtStop()
    {
        _filming = waits.ForPart();
        waits.Forget(async () =>
        {
            await _filming.Delay(remoteConfig.GetValue("videoTutorialTargetRecordDuration").DoubleValue);
            hand.Tap(() => record.MiddleOnScreen);
        });
    }

    private void HandleRecStatusChange(bool isActive)
    {
        _filming?.Owner.End();
        hand.Leave();
        if (!isActive)
            tutorial.SetStepCompleted(TutorialStep.VideoRecordingStop);
        // no hints after the first film
        if (tutorial.IsStepCompleted(TutorialStep.VideoRecordingAccept))
            return;
        hand.Tap(() => (isActive ? record : screen.AcceptButton).MiddleOnScreen);
    }

    private void HandleRecFinish()
    {
        taunt.IsActive = false;
        tutorial.SetStepCompleted(TutorialStep.VideoRecordingAccept);
        hand.Leave();
    }
}

/// <summary>Points at the save, folder and back buttons in turn.</summary>
public sealed class VideoPlaybackScreenTutorialManager(HelpingHand hand, VideoPlaybackScreen screen, ITutorialService tutorial) : IInitializable
{
    public void Initialize()
    {
        if (tutorial.IsStepCompleted(TutorialStep.VideoRecordingShare))
            return;
        screen.SaveButton.Get<Button>()!.Clicked += HandleSave;
        screen.ShareButton.Get<Button>()!.Clicked += HandleShare;
        Point(screen.SaveButton);
    }

    private void HandleSave()
    {
        tutorial.SetStepCompleted(TutorialStep.VideoRecordingSave);
        if (tutorial.IsStepCompleted(TutorialStep.VideoRecordingShare))
            hand.Leave();
        else
            Point(screen.ShareButton);
    }

    private void HandleShare()
    {
        tutorial.SetStepCompleted(TutorialStep.VideoRecordingShare);
        Point(screen.BackButton);
    }

    private void Point(RectNode button) => hand.Tap(() => button.MiddleOnScreen);
}
