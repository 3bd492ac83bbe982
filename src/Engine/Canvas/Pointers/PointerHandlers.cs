using System.Numerics;

namespace Engine;

/// What a pointer does to an element, in screen units.
public readonly record struct PointerEvent(int Id, Vector2 Position, Vector2 Delta, Vector2 PressedAt);

/// Components that hear of pointers. The nearest one at or above the touched element gets the event.
public interface IPointerHandler;

public interface IPointerDown : IPointerHandler { void OnPointerDown(PointerEvent pointer); }

/// Told to whoever heard of the press, wherever the pointer is by then; also when the press turns into somebody's drag.
public interface IPointerUp : IPointerHandler { void OnPointerUp(PointerEvent pointer); }

/// Pressed and released on the same element without a drag between.
public interface IPointerClick : IPointerHandler { void OnPointerClick(PointerEvent pointer); }

public interface IBeginDrag : IPointerHandler { void OnBeginDrag(PointerEvent pointer); }
public interface IDrag : IPointerHandler { void OnDrag(PointerEvent pointer); }
public interface IEndDrag : IPointerHandler { void OnEndDrag(PointerEvent pointer); }

/// Told by how much the wheel wants to move things that lie under the mouse.
public interface IWheel : IPointerHandler { void OnWheel(Vector2 move); }

/// An element that stays selected after a press, until the next press elsewhere.
public interface ISelectable : IPointerHandler;
