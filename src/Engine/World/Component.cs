using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>A behaviour attached to a node. Override the hooks you need; per-frame hooks are called only if overridden.</summary>
public abstract class Component : IPart
{
    private static readonly ConcurrentDictionary<Type, Hook> HooksOfTypes = new();

    private Lifetime? _lifetime;
    private Waits? _waits;

    public Node Node { get; internal set; } = null!;

    /// <summary>The node as a <see cref="RectNode"/>. Valid only for UI components.</summary>
    public RectNode Rect => (RectNode)Node;
    public Scene Scene => Node.Scene ?? throw new InvalidOperationException($"{GetType().Name} is in no scene");
    public Container Container => Node.NearestContainer;
    public bool IsDestroyed => State == ComponentState.Destroyed;
    public bool IsRunning { get; private set; }

    public bool Enabled
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>A lifetime that ends when the component is destroyed.</summary>
    public Lifetime Lifetime => _lifetime ??= new Lifetime();

    /// <summary>Awaitable delays and conditions, cancelled when the component is destroyed.</summary>
    protected Waits Waits => _waits ??= Container.Resolve<Waits>().For(Lifetime);
    protected Clock Clock => Scene.Clock;

    internal ComponentState State { get; set; }
    internal Hook Hooks => HooksOfTypes.GetOrAdd(GetType(), FindHooks);

    /// <summary>Called once after injection and before any other hook, even on inactive nodes.</summary>
    protected virtual void OnWake() { }
    protected virtual void OnEnable() { }
    /// <summary>Called once, before the component's first update.</summary>
    protected virtual void OnStart() { }
    protected virtual void OnFixedUpdate() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnLateUpdate() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }

    internal void Wake()
    {
        State = ComponentState.Awake;
        Guard(OnWake);
    }

    internal void Start()
    {
        State = ComponentState.Started;
        Guard(OnStart);
    }

    internal void Update() => OnUpdate();
    internal void LateUpdate() => OnLateUpdate();
    internal void FixedUpdate() => OnFixedUpdate();

    /// <summary>Calls OnEnable or OnDisable if the component's effective active state has changed.</summary>
    internal void Refresh()
    {
        var shouldRun = State is ComponentState.Awake or ComponentState.Started && Enabled && Node.IsActiveInTree;
        if (shouldRun == IsRunning)
            return;

        IsRunning = shouldRun;
        if (shouldRun)
        {
            Node.Scene!.Join(this);
            Guard(OnEnable);
        }
        else
        {
            Node.Scene!.Leave(this);
            Guard(OnDisable);
        }
    }

    internal void Destroy()
    {
        if (IsDestroyed)
            return;
        var wasAwake = State != ComponentState.New;
        if (IsRunning)
        {
            IsRunning = false;
            Node.Scene!.Leave(this);
            Guard(OnDisable);
        }
        State = ComponentState.Destroyed;
        // creates the lifetime if necessary, so that later callers get one that has ended
        Lifetime.End();
        if (wasAwake)
            Guard(OnDestroy);
    }

    /// <summary>Calls a hook and logs any exception, so that other hooks still run.</summary>
    internal void Guard(Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception exception)
        {
            Node.Scene?.Container.Resolve<Log>().Error($"{Node.Path}: {GetType().Name} failed in {hook.Method.Name}", exception);
        }
    }

    private static Hook FindHooks(Type type)
    {
        return Flag(nameof(OnUpdate), Hook.Update) | Flag(nameof(OnLateUpdate), Hook.LateUpdate) | Flag(nameof(OnFixedUpdate), Hook.FixedUpdate);

        Hook Flag(string name, Hook hook) =>
            type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType == typeof(Component) ? Hook.None : hook;
    }
}

internal enum ComponentState { New, Awake, Started, Destroyed }

[Flags]
internal enum Hook { None = 0, Update = 1, LateUpdate = 2, FixedUpdate = 4 }
