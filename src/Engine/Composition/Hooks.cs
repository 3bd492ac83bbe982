namespace Engine;

/// Called once, in binding order, when everything of the container exists.
public interface IInitializable { void Initialize(); }

/// Called every frame, after the components' updates.
public interface ITickable { void Tick(); }

/// Called every frame, after all ticks: pointer events and data bindings run here.
public interface ILateTickable { void LateTick(); }

/// Called every fixed step.
public interface IFixedTickable { void FixedTick(); }

/// Called when every disposable of the container has been disposed.
public interface ILateDisposable { void LateDispose(); }
