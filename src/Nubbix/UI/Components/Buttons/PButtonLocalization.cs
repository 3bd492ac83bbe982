namespace Nubbix.UI;

/// <summary>Fills the PButton on its node with the localized text of a key.</summary>
public sealed class PButtonLocalization : PTextLocalization;
