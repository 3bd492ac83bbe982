using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Continues a lost run by reloading the scene with the run's progress.</summary>
public sealed class StairMasterRespawnHandler(
    StairMasterProgressManager progress, StairMasterBallControllerProvider balls, MiniGameImpactAccumulator impact, MiniGameExperienceAccumulator experience, UnfinishedPlay unfinished,
    [Inject(MiniGameLoadCommand.MultiplierId)] int multiplier, IMiniGamesEventsProvider phases, Container container) : IInitializable, IRespawnHandler
{
    public void Initialize() => phases.AddHandler(this);

    public async Task Respawn()
    {
        await unfinished.Finish();
        await Command.Create<MiniGameLoadCommand>(container.Root)
            .WithParams(new MiniGameLoadingParams(
                MiniGameType.StairMaster, multiplier, ExtraArgs: [impact, experience, progress.GetProgressData(balls.Current.CompanionName)], IgnoreEnergy: true))
            .Execute();
    }
}
