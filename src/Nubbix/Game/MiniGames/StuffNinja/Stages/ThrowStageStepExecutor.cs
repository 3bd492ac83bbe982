using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Stages;

/// <summary>Chooses and throws the item for one step of a throw sequence. A randomly chosen item doesn't repeat until all items of the step's types have been thrown.</summary>
public sealed class ThrowStageStepExecutor(SpawningManager spawning, Random random)
{
    private readonly HashSet<string> _usedItemsIds = [];

    public void Execute(ThrowStepData step)
    {
        var id = step.ItemId ?? Choose(step.ItemsTypes is { Count: > 0 } types ? types : [StuffItemType.Common]);
        _usedItemsIds.Add(id);
        spawning.Spawn(id, step.SpawnPoint, step.TargetPoint, step.Depth);
    }

    private string Choose(IReadOnlyList<StuffItemType> types)
    {
        string[] all = [.. StuffItemsConfig.Items.Where(item => types.Contains(item.Type)).Select(item => item.Id)];
        string[] fresh = [.. all.Except(_usedItemsIds)];
        if (fresh.Length == 0)
        {
            _usedItemsIds.Clear();
            fresh = all;
        }
        return fresh[random.Next(fresh.Length)];
    }
}
