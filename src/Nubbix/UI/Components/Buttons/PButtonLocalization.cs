namespace Nubbix.UI;

/// Fills the PButton beside it with the text of a key.
public sealed class PButtonLocalization : PTextLocalization;
