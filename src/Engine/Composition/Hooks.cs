namespace Engine;

/// <summary>Called once, in binding order, after the container has created all its non-lazy objects.</summary>
public interface IInitializable { void Initialize(); }

/// <summary>Called every frame, after pointer events and before the components' updates.</summary>
public interface ITickable { void Tick(); }

/// <summary>Called every frame, after the components' late updates.</summary>
public interface ILateTickable { void LateTick(); }

/// <summary>Called every fixed step.</summary>
public interface IFixedTickable { void FixedTick(); }

/// <summary>Called when every disposable of the container has been disposed.</summary>
public interface ILateDisposable { void LateDispose(); }
