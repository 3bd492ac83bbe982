namespace Nubbix.UI;

/// <summary>An invisible element that blocks pointer input within its rectangle.</summary>
public sealed class InputBlocker : Component, IPointerHandler;
