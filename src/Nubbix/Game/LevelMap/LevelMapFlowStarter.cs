using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.LevelMap;

/// <summary>Runs the level-up sequence: the pet jumps to the new level, then the rewards are shown.</summary>
public sealed class LevelMapFlowStarter(
    Land land, IPeppyController pet, IMapState state, IExperienceService experience, ILevelsRewardsService levelsRewards, ISavingService saving, IRemoteConfigService remoteConfig,
    IGifts gifts, UILocker locker, Waits waits)
{
    private const float StartDelay = 0.5f, ShowRewardsDelay = 0.4f;

    private readonly bool _showLevelMap = remoteConfig.GetValue("showLevelMap").BoolValue;
    private readonly bool _stayOnLevelMap = remoteConfig.GetValue("stayOnLevelMap").BoolValue;

    /// <summary>False while the level-up sequence runs.</summary>
    public bool IsFlowShown { get; private set; } = true;

    /// <summary>Completes when the sequence has ended. Returns true if the map should then close.</summary>
    public async Task<bool> Play()
    {
        if (state.MapState == LevelMapState.Default)
            return false;
        // record the level and queue its rewards first, so that they survive if the map is closed early
        saving.GetPackage(LevelMapFlowState.Package, -1).Item = experience.Level;
        if (_showLevelMap)
            levelsRewards.EnqueueRewardConfigFromLevelRewards();
        IsFlowShown = false;
        try
        {
            await MovePet();
            if (_showLevelMap)
                await gifts.Show();
            return _showLevelMap && !_stayOnLevelMap;
        }
        finally
        {
            IsFlowShown = true;
        }
    }

    private async Task MovePet()
    {
        var (level, life) = (experience.Level, waits.Owner.Token);
        var target = land.PlaceOf(level);
        locker.Activate(this);
        try
        {
            await waits.Delay(StartDelay);
            await (state.MapState == LevelMapState.FirstEntry ? pet.Jump(target, life) : pet.JumpToLevel(target, life));
            land.Reach(level);
            if (_showLevelMap)
                await waits.Delay(ShowRewardsDelay);
        }
        finally
        {
            locker.Deactivate(this);
        }
    }
}
