using static Nubbix.Game.MiniGames.StuffNinja.Items.StuffItemType;
using static Nubbix.Game.MiniGames.StuffNinja.SpawnPoint;
using static Nubbix.Game.MiniGames.StuffNinja.TargetPoint;

namespace Nubbix.Game.MiniGames.StuffNinja.Stages;

/// <summary>The throw sequences of a round: single items, pairs, the first burr (dangerous item), the first alarm clock (special item), and then random sequences.</summary>
public static class StuffNinjaStages
{
    /// <summary>
    /// Delays: between throws in quick succession (Beat), between groups of throws (Rest, LongRest), and in the opening sequences, where beginners need more time
    /// (Look).
    /// </summary>
    private static readonly DelayStepData Beat = new(0.28f), Rest = new(1), LongRest = new(1.4f), Look = new(3);

    /// <summary>Creates new sets for each round, because a set remembers which of its sequences it has already returned.</summary>
    public static StagesSetConfig All() => new LinearStagesSetConfig(Looped(),
        new(Throw(Center, TopCenter) with { ItemId = "donut" }, Look, Throw(Left, TopCenter), Look, Throw(Right, TopCenter), Look),
        new(Throw(Left, TopLeft), Rest, Throw(Right, TopRight), Look, Throw(Center, TopLeft), Beat, Throw(Center, TopRight), Look),
        new(Throw(Center, TopCenter), Rest, Throw(Right, TopCenter) with { ItemId = "burr" }, Look),
        new(Throw(Left, TopLeft), Beat, Throw(Center, TopCenter), Beat, Throw(Right, TopRight), Look),
        new(Throw(Center, TopCenter) with { ItemId = "clock" }, Beat, Throw(Left, TopLeft), Throw(Right, TopRight), Look));

    /// <summary>One alarm clock in many sequences: it gives a point for every hit on a clock since the round began, so that frequent ones would decide the score.</summary>
    private static LoopedStagesSetConfig Looped() => new([.. Enumerable.Range(0, 6).SelectMany(_ => Usual()),
        new(LongRest, Throw(Left, TopCenter, Special), Beat, Throw(Center, TopLeft), Throw(Center, TopRight), Beat, Throw(Left, TopLeft), Throw(Right, TopRight), LongRest)]);

    private static StageConfig[] Usual() =>
    [
        new(Throw(Left, TopCenter), Beat, Throw(Left, TopLeft), Throw(Right, TopRight, Danger), Beat, Throw(Center, TopCenter), Throw(Center, BottomCenter, Danger), Rest),
        new(Throw(Right, TopCenter), Beat, Throw(Right, TopRight), Throw(Left, TopLeft, Danger), Beat, Throw(Center, TopCenter), Throw(Center, BottomCenter, Danger), Rest),
        new(Throw(Left, TopLeft), Throw(Center, TopCenter, Danger), Throw(Right, TopRight), Throw(Center, BottomCenter, Danger), Rest),
        new(Throw(Left, TopCenter), Throw(Right, TopCenter, Danger), Rest, Throw(Center, BottomLeft), Throw(Center, TopCenter, Danger), Throw(Center, BottomRight), Rest),
        new(Throw(Center, TopLeft, Danger), Beat, Throw(Center, TopRight), Beat, Throw(Right, TopRight, Danger), Rest),
        new(Throw(Left, TopLeft, Common, Danger), Beat, Throw(Right, TopRight, Common, Danger), Beat, Throw(Center, TopCenter), Rest),
        new(Throw(Left, TopLeft), Throw(Left, TopCenter, Danger), Beat, Throw(Center, TopCenter, Danger), Beat, Throw(Right, TopCenter), Beat, Throw(Right, TopRight, Danger), LongRest),
        new(Throw(Left, TopLeft, Danger), Throw(Right, TopRight, Danger), Beat, Throw(Center, TopCenter), Beat, Throw(Center, TopCenter, Danger), LongRest),
    ];

    private static ThrowStepData Throw(SpawnPoint from, TargetPoint to, params IReadOnlyList<Items.StuffItemType> types) => new(from, to, types);
}
