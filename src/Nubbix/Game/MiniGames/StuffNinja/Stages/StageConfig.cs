using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Stages;

/// <summary>A sequence of throws and delays.</summary>
public sealed record StageConfig(params IReadOnlyList<StageStepData> Steps);

public abstract record StageStepData;

/// <summary>A step that throws the item with ItemId or, if that is null, a random item of one of the ItemsTypes.</summary>
public sealed record ThrowStepData(SpawnPoint SpawnPoint, TargetPoint TargetPoint, params IReadOnlyList<StuffItemType> ItemsTypes) : StageStepData
{
    public string? ItemId { get; init; }
    public PreferredLayerDepth Depth { get; init; }
}

/// <summary>A delay in seconds. It gets shorter with every completed throw sequence.</summary>
public sealed record DelayStepData(float Delay) : StageStepData;
