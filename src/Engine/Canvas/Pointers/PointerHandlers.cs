using System.Numerics;

namespace Engine;

/// <summary>What a pointer does to an element, in screen units.</summary>
public readonly record struct PointerEvent(int Id, Vector2 Position, Vector2 Delta, Vector2 PressedAt);

/// <summary>Components that hear of pointers. The nearest one at or above the touched element gets the event.</summary>
public interface IPointerHandler;

public interface IPointerDown : IPointerHandler { void OnPointerDown(PointerEvent pointer); }

/// <summary>Told to whoever heard of the press, wherever the pointer is by then; also when the press turns into somebody's drag.</summary>
public interface IPointerUp : IPointerHandler { void OnPointerUp(PointerEvent pointer); }

/// <summary>Pressed and released on the same element without a drag between.</summary>
public interface IPointerClick : IPointerHandler { void OnPointerClick(PointerEvent pointer); }

/// <summary>Told in every frame in which the pointer that pressed it is still down, also while the finger rests.</summary>
public interface IHold : IPointerHandler { void OnHold(PointerEvent pointer); }

public interface IBeginDrag : IPointerHandler { void OnBeginDrag(PointerEvent pointer); }
public interface IDrag : IPointerHandler { void OnDrag(PointerEvent pointer); }
public interface IEndDrag : IPointerHandler { void OnEndDrag(PointerEvent pointer); }

/// <summary>Told by how much the wheel wants to move things that lie under the mouse.</summary>
public interface IWheel : IPointerHandler { void OnWheel(Vector2 move); }

/// <summary>An element that stays selected after a press, until the next press elsewhere.</summary>
public interface ISelectable : IPointerHandler;
