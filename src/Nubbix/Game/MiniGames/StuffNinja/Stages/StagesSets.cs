namespace Nubbix.Game.MiniGames.StuffNinja.Stages;

/// <summary>Hands out stages for ever.</summary>
public interface IStagesSet
{
    StageConfig Next(Random random);
}

/// <summary>These in their order, and then those of another set.</summary>
public sealed class LinearStagesSet(IStagesSet nextSet, params IReadOnlyList<StageConfig> set) : IStagesSet
{
    private int _next;

    public StageConfig Next(Random random) => _next < set.Count ? set[_next++] : nextSet.Next(random);
}

/// <summary>Each once, in an order left to chance, and then all of them again.</summary>
public sealed class LoopedStagesSet(params IReadOnlyList<StageConfig> set) : IStagesSet
{
    private readonly List<StageConfig> _unused = [];

    public StageConfig Next(Random random)
    {
        if (_unused.Count == 0)
            _unused.AddRange(set);
        var stage = _unused[random.Next(_unused.Count)];
        _unused.Remove(stage);
        return stage;
    }
}
