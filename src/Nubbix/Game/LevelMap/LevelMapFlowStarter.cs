using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.LevelMap;

/// <summary>Leads the pet to a new level, and the player to its gifts.</summary>
public sealed class LevelMapFlowStarter(
    Land land, IPeppyController pet, IMapState state, IExperienceService experience, ILevelsRewardsService levelsRewards, ISavingService saving, IRemoteConfigService remoteConfig,
    IGifts gifts, UILocker locker, Waits waits)
{
    private const float StartDelay = 0.5f, ShowRewardsDelay = 0.4f;

    private readonly bool _showLevelMap = remoteConfig.GetValue("showLevelMap").BoolValue;
    private readonly bool _stayOnLevelMap = remoteConfig.GetValue("stayOnLevelMap").BoolValue;

    /// <summary>The player may look round: nothing happens by itself.</summary>
    public bool IsFlowShown { get; private set; } = true;

    /// <summary>Ends when the player has seen what is new. True if the map should close then.</summary>
    public async Task<bool> Play()
    {
        if (state.MapState == LevelMapState.Default)
            return false;
        // the gifts are his from here on, whatever becomes of the map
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
