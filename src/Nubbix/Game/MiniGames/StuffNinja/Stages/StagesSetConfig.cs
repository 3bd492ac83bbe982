namespace Nubbix.Game.MiniGames.StuffNinja.Stages;

/// <summary>An endless source of throw sequences.</summary>
public abstract class StagesSetConfig
{
    public abstract StageConfig Next(Random random);
}

/// <summary>Returns its throw sequences in order, then continues with another set.</summary>
public sealed class LinearStagesSetConfig(StagesSetConfig nextSet, params IReadOnlyList<StageConfig> set) : StagesSetConfig
{
    private int _next;

    public override StageConfig Next(Random random) => _next < set.Count ? set[_next++] : nextSet.Next(random);
}

/// <summary>Returns its throw sequences in random order, each once per cycle.</summary>
public sealed class LoopedStagesSetConfig(params IReadOnlyList<StageConfig> set) : StagesSetConfig
{
    private readonly List<StageConfig> _unused = [];

    public override StageConfig Next(Random random)
    {
        if (_unused.Count == 0)
            _unused.AddRange(set);
        var stage = _unused[random.Next(_unused.Count)];
        _unused.Remove(stage);
        return stage;
    }
}
