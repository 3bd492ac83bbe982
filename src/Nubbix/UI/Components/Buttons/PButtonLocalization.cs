namespace Nubbix.UI;

/// <summary>Fills the PButton beside it with the text of a key.</summary>
public sealed class PButtonLocalization : PTextLocalization;
