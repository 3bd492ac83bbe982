using System.Numerics;

namespace Engine;

/// <summary>A pointer event for a UI element, in screen units.</summary>
public readonly record struct PointerEvent(int Id, Vector2 Position, Vector2 Delta, Vector2 PressedAt);

/// <summary>Marks components that handle pointer events. Each event goes to the nearest component with its interface, on the touched element or an ancestor.</summary>
public interface IPointerHandler;

public interface IPointerDown : IPointerHandler { void OnPointerDown(PointerEvent pointer); }

/// <summary>Called on the pressed element when the pointer is released anywhere, or when the press turns into a drag of another element.</summary>
public interface IPointerUp : IPointerHandler { void OnPointerUp(PointerEvent pointer); }

/// <summary>Called when a pointer is pressed and released on the same element without dragging.</summary>
public interface IPointerClick : IPointerHandler { void OnPointerClick(PointerEvent pointer); }

/// <summary>Called every frame while the pointer that pressed the element stays down, even if it doesn't move.</summary>
public interface IHold : IPointerHandler { void OnHold(PointerEvent pointer); }

public interface IBeginDrag : IPointerHandler { void OnBeginDrag(PointerEvent pointer); }
public interface IDrag : IPointerHandler { void OnDrag(PointerEvent pointer); }
public interface IEndDrag : IPointerHandler { void OnEndDrag(PointerEvent pointer); }

/// <summary>Called on the element under the mouse with the wheel's scroll distance in screen units.</summary>
public interface IWheel : IPointerHandler { void OnWheel(Vector2 move); }

/// <summary>An element that stays selected after a press, until the next press elsewhere.</summary>
public interface ISelectable : IPointerHandler;
