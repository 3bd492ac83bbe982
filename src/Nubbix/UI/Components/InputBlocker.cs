namespace Nubbix.UI;

/// An invisible element that stops pointers all over its rectangle.
public sealed class InputBlocker : Component, IPointerHandler;
