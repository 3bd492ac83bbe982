using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Stages;

/// <summary>A few steps, one after the other.</summary>
public sealed record StageConfig(params IReadOnlyList<StageStepData> Steps);

public abstract record StageStepData;

/// <summary>Throws a thing of one of these types, or a certain one.</summary>
public sealed record ThrowStepData(SpawnPoint SpawnPoint, TargetPoint TargetPoint, params IReadOnlyList<StuffItemType> ItemsTypes) : StageStepData
{
    public string? ItemId { get; init; }
    public PreferredLayerDepth Depth { get; init; }
}

/// <summary>Seconds, which get shorter with every stage that is done.</summary>
public sealed record DelayStepData(float Delay) : StageStepData;
