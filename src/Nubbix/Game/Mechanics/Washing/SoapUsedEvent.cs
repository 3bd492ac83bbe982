using Nubbix.Game.Services.Washing;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>The player has put a soap back, or used it up.</summary>
public readonly record struct SoapUsedEvent(SoapType Type);

/// <summary>A wash has ended with a clean pet.</summary>
public readonly record struct ShoweringFinishedSignal;
