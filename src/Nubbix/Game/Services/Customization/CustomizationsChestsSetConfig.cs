using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.Customization;

/// <summary>The whole looks.</summary>
public sealed record CustomizationsChestsSetConfig(IReadOnlyList<ChestConfig> Chests);
