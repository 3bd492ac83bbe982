using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.States;

/// <summary>Pops all lines of three or more bubbles of one colour as a single match.</summary>
public sealed class LevelCheckState(Level level, PopEffects effects, Waits waits, TimeScale pace) : LevelPopState(level, effects, waits, pace)
{
    private const int MinLineLength = 3;

    protected override Task Run()
    {
        LevelGridSlot[] matched =
        [
            .. GetSequences(OffsetDirection.BR, OffsetDirection.TL).Concat(GetSequences(OffsetDirection.BL, OffsetDirection.TR)).Concat(GetSequences(OffsetDirection.R, OffsetDirection.L))
                .Where(sequence => sequence.Count >= MinLineLength).SelectMany(sequence => sequence).Distinct(),
        ];
        if (matched.Length > 0)
            return Pop(matched);
        Level.SetState(GetStateCreator<LevelIdleState>());
        return Task.CompletedTask;
    }

    /// <summary>Follows every line of slots that runs in the given direction, and splits it into runs of one colour.</summary>
    private IEnumerable<List<LevelGridSlot>> GetSequences(OffsetDirection direction, OffsetDirection opposite)
    {
        foreach (var start in Level.Grid.PlayZone.Where(slot => slot.GetNeighbor(opposite) is null))
        {
            List<LevelGridSlot> sequence = [];
            for (var slot = start; slot is not null; slot = slot.GetNeighbor(direction))
            {
                if (sequence.Count > 0 && sequence[0].Item!.Type != slot.Item!.Type)
                {
                    yield return sequence;
                    sequence = [];
                }
                sequence.Add(slot);
            }
            yield return sequence;
        }
    }
}
