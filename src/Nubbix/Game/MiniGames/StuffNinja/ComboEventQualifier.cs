using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Slicing;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Signals a combo: the number of items sliced together, and their average world position.</summary>
public sealed record ComboSignal(int Count, Vector3 WorldPos);

/// <summary>Fires a combo when the player slices several common items within 0.3 seconds of the first.</summary>
public sealed class ComboEventQualifier(SignalBus signals, PlayTime time, Waits waits) : IInitializable
{
    private const double ComboInterval = 0.3;

    private readonly List<Vector3> _cuts = [];

    public void Initialize() => signals.Subscribe<CommonItemSlicingSignal>(cut =>
    {
        if (!cut.IsManual)
            return;
        _cuts.Add(cut.Item.WholeView.Node.WorldPosition);
        if (_cuts.Count == 1)
            waits.Forget(Collect);
    });

    private async Task Collect()
    {
        await time.DelayUntilOver(ComboInterval);
        var combo = new ComboSignal(_cuts.Count, _cuts.Aggregate(Vector3.Add) / _cuts.Count);
        _cuts.Clear();
        if (combo.Count > 1)
            signals.Fire(combo);
    }
}
