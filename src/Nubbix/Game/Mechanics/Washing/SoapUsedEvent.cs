using Nubbix.Game.Services.Washing;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Fired when a soap stroke ends.</summary>
public readonly record struct SoapUsedEvent(SoapType Type);

/// <summary>Fired when all foam has been rinsed off the pet.</summary>
public readonly record struct ShoweringFinishedSignal;
