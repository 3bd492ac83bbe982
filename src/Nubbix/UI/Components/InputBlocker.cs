namespace Nubbix.UI;

/// <summary>An invisible element that stops pointers all over its rectangle.</summary>
public sealed class InputBlocker : Component, IPointerHandler;
