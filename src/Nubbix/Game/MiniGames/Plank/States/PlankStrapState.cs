using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.Plank.States;

/// <summary>On average, one in every Frequency planks has its growth speed multiplied by a random factor from MinMultiplier to MaxMultiplier.</summary>
public sealed record StrapGameSettings(float MinMultiplier, float MaxMultiplier, int Frequency);

/// <summary>
/// One tap starts the plank growing; a second tap stops it, but only if it would land on the next roof. An earlier tap only jolts it. Without a tap it grows too
/// long. After a pause the plank waits for a new tap, so that the player has time to aim again.
/// </summary>
public sealed class PlankStrapState(
    MiniGamePlankStateMachine machine, PressablePanel panel, StrapController straps, PlankGameplayManager gameplay, PlankScoreCalculator scores,
    PlankProgressManager progress, PlankAudioManager audio, IMiniGameManager game, IRemoteConfigService remoteConfig, Random random) : PlankState
{
    /// <summary>A plank that is stopped at this length or less, in world units, shrinks back for another try.</summary>
    private const float MinimalSize = 3;

    private float _multiplier;
    private bool _isBuilding;

    public override void Enter() => panel.OnPointerDownEvent.AddListener(HandlePointerDown);
    public override void Exit() => panel.OnPointerDownEvent.RemoveListener(HandlePointerDown);

    public override void Update()
    {
        _isBuilding &= !game.IsPaused;
        if (!_isBuilding)
            return;
        straps.ExtrudeStrap(_multiplier);
        if (straps.Instance.Size >= gameplay.GetMaxDistance())
            Finish();
        else if (straps.Instance.HasStopped)
            audio.Stop(PlankMusicType.PlankExtrude);
    }

    private void HandlePointerDown()
    {
        if (!_isBuilding)
        {
            Begin();
        }
        else if (Judge().Score > 0)
        {
            _isBuilding = false;
            Finish();
        }
        else
        {
            straps.Instance.Jolt();
        }
    }

    private void Begin()
    {
        _isBuilding = true;
        audio.TryPlay(PlankMusicType.PlankExtrude);
        // if the server's settings are unreadable, all planks grow at the same speed instead of by the default settings
        var settings = remoteConfig.GetValue("_plankGameSettings").WithoutDefault.Parse<StrapGameSettings>() ?? new StrapGameSettings(1, 1, 1);
        _multiplier = random.Next(Math.Max(settings.Frequency, 1)) == 0 ? random.Range(settings.MinMultiplier, settings.MaxMultiplier) : 1;
    }

    private void Finish()
    {
        audio.Stop(PlankMusicType.PlankExtrude);
        var (score, praise) = Judge();
        // reset a very short plank for another try, and also one that would miss the round's first target roof
        if (straps.Instance.Size <= MinimalSize || score <= 0 && progress.BuildingCounter == 0)
        {
            straps.Instance.ResetStrap();
            return;
        }
        straps.Instance.Jolt();
        progress.AddScore(score, praise);
        machine.SetState(PlankAnimationState.GetStateCreator(isAlive: score > 0));
    }

    private (int Score, UI.BubbleText Praise) Judge() => scores.GetScore(gameplay.DistanceBetweenBuildings, straps.Instance.Size);
}
