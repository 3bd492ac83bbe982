using static Nubbix.Game.MiniGames.StuffNinja.Items.StuffItemType;
using static Nubbix.Game.MiniGames.StuffNinja.SpawnPoint;
using static Nubbix.Game.MiniGames.StuffNinja.TargetPoint;

namespace Nubbix.Game.MiniGames.StuffNinja.Stages;

/// <summary>What a play throws: one thing after the other for a start, then pairs, the first burr, the first clock, and after that whatever chance wants.</summary>
public static class StuffNinjaStages
{
    /// <summary>Between two things that fly together, and before the next ones.</summary>
    private static readonly DelayStepData Beat = new(0.28f), Rest = new(1.9f), LongRest = new(2.6f);

    /// <summary>New ones for each play, as they remember where it is.</summary>
    public static IStagesSet All() => new LinearStagesSet(Looped(),
        new(Throw(Center, TopCenter) with { ItemId = "donut" }, LongRest, Throw(Left, TopCenter), LongRest, Throw(Right, TopCenter), LongRest),
        new(Throw(Left, TopLeft), Beat, Throw(Right, TopRight), LongRest, Throw(Center, TopLeft), Beat, Throw(Center, TopRight), LongRest),
        new(Throw(Center, TopCenter), Rest, Throw(Right, TopCenter) with { ItemId = "burr" }, LongRest),
        new(Throw(Left, TopLeft), Beat, Throw(Center, TopCenter), Beat, Throw(Right, TopRight), LongRest),
        new(Throw(Center, TopCenter) with { ItemId = "clock" }, Beat, Throw(Left, TopLeft), Throw(Right, TopRight), LongRest));

    private static LoopedStagesSet Looped() => new(
        new(Throw(Left, TopCenter), Beat, Throw(Left, TopLeft), Beat, Throw(Center, TopCenter), Rest),
        new(Throw(Right, TopCenter), Beat, Throw(Right, TopRight), Beat, Throw(Center, TopCenter), Rest),
        new(Throw(Left, TopLeft), Throw(Center, TopCenter), Throw(Right, TopRight), Rest),
        new(Throw(Left, TopCenter), Throw(Right, TopCenter), Rest, Throw(Center, BottomLeft), Throw(Center, BottomRight), Rest),
        new(Throw(Center, TopLeft, Danger), Beat, Throw(Center, TopRight), Beat, Throw(Right, TopRight), Rest),
        new(Throw(Left, TopLeft, Common, Danger), Beat, Throw(Right, TopRight, Common, Danger), Beat, Throw(Center, TopCenter), Rest),
        new(Throw(Left, TopLeft), Beat, Throw(Left, TopCenter), Beat, Throw(Center, TopCenter), Beat, Throw(Right, TopCenter), Beat, Throw(Right, TopRight), LongRest),
        new(Throw(Left, TopLeft, Danger), Throw(Right, TopRight, Danger), Beat, Throw(Center, TopCenter), Beat, Throw(Center, TopCenter), LongRest),
        new(Throw(Left, TopCenter, Special), Beat, Throw(Center, TopLeft), Throw(Center, TopRight), Beat, Throw(Left, TopLeft), Throw(Right, TopRight), LongRest));

    private static ThrowStepData Throw(SpawnPoint from, TargetPoint to, params IReadOnlyList<Items.StuffItemType> types) => new(from, to, types);
}
