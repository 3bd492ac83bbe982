using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.LootBoxes.Tasks;

/// <summary>Holds the mini game tasks that earn loot boxes.</summary>
public interface ILootBoxesTasksManager
{
    IReadOnlyList<BaseLootBoxTask> Tasks { get; }

    void Bootstrap();

    /// <summary>Returns the task of this type; null before Bootstrap.</summary>
    T? GetTask<T>() where T : BaseLootBoxTask;
}

public sealed class LootBoxesTasksManager(Container container, ISavingService saving) : ILootBoxesTasksManager
{
    public IReadOnlyList<BaseLootBoxTask> Tasks { get; private set; } = [];

    public void Bootstrap()
    {
        var progress = saving.GetPackage("LootBox_Service/LootBoxesTasksManager/LootBoxTask", new LootBoxTasksProgress(new(), [])).Item;
        Tasks =
        [
            container.Create<PlaySeveralGamesTask>(progress.Games),
            container.Create<ReachTotalScoresPerMiniGameTask>(progress.Scores),
        ];
    }

    public T? GetTask<T>() where T : BaseLootBoxTask => Tasks.OfType<T>().FirstOrDefault();
}

/// <summary>The saved progress of all loot box tasks.</summary>
[Saved("LootBoxTasksProgress")]
public sealed record LootBoxTasksProgress(LootBoxTaskProgress Games, Dictionary<MiniGameType, LootBoxTaskProgress> Scores);
