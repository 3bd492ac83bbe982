using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.Customization;

/// <summary>All chests. A chest is a complete outfit, also called a look.</summary>
public sealed record CustomizationsChestsSetConfig(IReadOnlyList<ChestConfig> Chests);
