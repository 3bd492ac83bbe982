using System.Collections;

namespace Engine;

/// <summary>A dependency injection container for one scope. It creates, ticks and disposes its objects, and resolves missing types from its parent.</summary>
public sealed class Container : IDisposable
{
    private static readonly HashSet<Type> HookTypes =
    [
        typeof(IInitializable), typeof(ITickable), typeof(ILateTickable), typeof(IFixedTickable),
        typeof(IDisposable), typeof(ILateDisposable),
    ];

    private readonly Dictionary<(Type Type, string? Id), List<Binding>> _bindings = [];
    private readonly List<Binding> _order = [];
    private readonly Roster<Container> _children = new();
    private bool _isStarted;
    private bool _isDisposed;

    public Container(Container? parent = null)
    {
        Parent = parent;
        parent?._children.Add(this);
        Lifetime = new Lifetime(parent?.Lifetime);
        Value(this);
        Value(Lifetime);
        if (parent is null)
            return;

        var log = Resolve<Log>();
        Ticks = new Ticks(log);
        Value(Ticks);
        Value(new Waits(Resolve<Scheduler>(), Resolve<Clock>(), log, Lifetime));
        Value(new SignalBus(log, Lifetime, Resolve<SignalBus>()));
        Value(new Content(Resolve<Content>(), Lifetime));
    }

    /// <summary>Creates the root container of a game.</summary>
    public Container(Log log, Scheduler scheduler, Clock clock) : this()
    {
        Ticks = new Ticks(log);
        Value(log);
        Value(scheduler);
        Value(clock);
        Value(Ticks);
        Value(new Waits(scheduler, clock, log, Lifetime));
        Value(new SignalBus(log, Lifetime));
        Value(new Content(log, ContentFolder.Find()));
    }

    public Container? Parent { get; }

    /// <summary>The game's root container, for work that outlives its scope, such as a flow that replaces its own scene.</summary>
    public Container Root => Parent?.Root ?? this;

    public Lifetime Lifetime { get; }
    public Ticks Ticks { get; } = null!;

    // Binding

    /// <summary>
    /// Binds a singleton to its type and all its interfaces. It is created when the container starts. The arguments are injected into this object only, and aren't
    /// bound in the container.
    /// </summary>
    public void Single<T>(params object[] arguments) where T : class =>
        Bind(Binding.Made(typeof(T), c => c.Create(typeof(T), arguments), isLazy: false), KnownAs(typeof(T)));

    public void Single<T>(Func<Container, T> make) where T : class => Bind(Binding.Made(typeof(T), make, isLazy: false), KnownAs(typeof(T)));

    /// <summary>Binds a singleton that is created when it is first resolved.</summary>
    public void Lazy<T>() where T : class =>
        Bind(Binding.Made(typeof(T), c => c.Create(typeof(T)), isLazy: true), KnownAs(typeof(T)));

    /// <summary>Binds an existing object to its type and all its interfaces. The container calls its lifecycle hooks.</summary>
    public void Instance(object instance) => Bind(Binding.Existing(instance, hasHooks: true), KnownAs(instance.GetType()));

    /// <summary>Binds a value to exactly the type T, without lifecycle hooks.</summary>
    public void Value<T>(T value, string? id = null) where T : notnull => Bind(Binding.Existing(value, hasHooks: false), [typeof(T)], id);

    private void Bind(Binding binding, IEnumerable<Type> types, string? id = null)
    {
        _order.Add(binding);
        foreach (var type in types)
        {
            if (!_bindings.TryGetValue((type, id), out var list))
                _bindings[(type, id)] = list = [];
            list.Add(binding);
        }
        if (_isStarted && !binding.IsLazy)
            Wake(binding);
    }

    private static IEnumerable<Type> KnownAs(Type type) => type.GetInterfaces().Where(i => !HookTypes.Contains(i)).Prepend(type);

    // Resolving

    public T Resolve<T>(string? id = null) => (T)Resolve(typeof(T), id);

    public object Resolve(Type type, string? id = null, Type? consumer = null) =>
        TryResolve(type, id) ?? throw new InvalidOperationException(
            $"Nothing is bound for {type.Name}{(id is null ? "" : $" \"{id}\"")}{(consumer is null ? "" : $", which {consumer.Name} needs")}");

    public T? TryResolve<T>(string? id = null) where T : class => (T?)TryResolve(typeof(T), id);

    public object? TryResolve(Type type, string? id = null)
    {
        for (var container = this; container is not null; container = container.Parent)
        {
            if (container._bindings.TryGetValue((type, id), out var list))
                return container.InstanceOf(list[^1]);
        }
        return ListOf(type, id);
    }

    private IList? ListOf(Type type, string? id) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IReadOnlyList<>) ? All(type.GetGenericArguments()[0], id) : null;

    /// <summary>Returns all instances bound to the type here and in the ancestors, root first.</summary>
    private IList All(Type type, string? id)
    {
        var found = Parent?.All(type, id) ?? (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(type))!;
        if (_bindings.TryGetValue((type, id), out var list))
        {
            foreach (var binding in list)
                found.Add(InstanceOf(binding));
        }
        return found;
    }

    private object InstanceOf(Binding binding)
    {
        if (binding.Instance is { } existing)
            return existing;
        if (binding.IsBeingMade)
            throw new InvalidOperationException($"{binding.Type.Name} has a circular dependency");

        binding.IsBeingMade = true;
        try
        {
            binding.Instance = binding.Make!(this);
        }
        finally
        {
            binding.IsBeingMade = false;
        }
        if (_isStarted)
            CallHooks(binding);
        return binding.Instance;
    }

    // Creating

    public T Create<T>(params object[] arguments) => (T)Create(typeof(T), arguments);

    /// <summary>
    /// Creates an object. Each constructor parameter and [Inject] member gets the argument that matches its type or, if none does, is resolved from the container.
    /// An argument that nothing takes is an error.
    /// </summary>
    public object Create(Type type, params object[] arguments) => Injector.For(type).Make(this, arguments);

    /// <summary>Fills the [Inject] members of an existing object.</summary>
    public void Inject(object target) => Injector.For(target.GetType()).Fill(this, target);

    public Container CreateChild(Action<Container>? install = null)
    {
        var child = new Container(this);
        install?.Invoke(child);
        return child;
    }

    // Lifecycle

    /// <summary>Creates all non-lazy singletons, then initializes them in binding order.</summary>
    public void Start()
    {
        MakeAll();
        Initialize();
    }

    internal void MakeAll()
    {
        // factories may add bindings, so the list can grow during the loop
        for (var i = 0; i < _order.Count; i++)
        {
            if (!_order[i].IsLazy)
                InstanceOf(_order[i]);
        }
    }

    internal void Initialize()
    {
        _isStarted = true;
        for (var i = 0; i < _order.Count; i++)
        {
            if (_order[i].Instance is not null)
                CallHooks(_order[i]);
        }
    }

    private void Wake(Binding binding)
    {
        InstanceOf(binding);
        CallHooks(binding);
    }

    private void CallHooks(Binding binding)
    {
        if (!binding.HasHooks || binding.IsAwake)
            return;
        binding.IsAwake = true;
        Ticks.Add(binding.Instance!);
        (binding.Instance as IInitializable)?.Initialize();
    }

    internal void Tick()
    {
        Ticks.Tick();
        foreach (var child in _children)
            child.Tick();
    }

    internal void LateTick()
    {
        Ticks.LateTick();
        foreach (var child in _children)
            child.LateTick();
    }

    internal void FixedTick()
    {
        Ticks.FixedTick();
        foreach (var child in _children)
            child.FixedTick();
    }

    public void Dispose()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;

        foreach (var child in _children)
            child.Dispose();
        Lifetime.End();
        Parent?._children.Remove(this);

        var owned = _order.Where(b => b.HasHooks && b.Instance is not null).Select(b => b.Instance!).Reverse().ToList();
        foreach (var item in owned)
        {
            Ticks.Remove(item);
            Guard(item, () => (item as IDisposable)?.Dispose());
        }
        foreach (var item in owned)
            Guard(item, () => (item as ILateDisposable)?.LateDispose());
        Resolve<Content>().Dispose();
    }

    private void Guard(object item, Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Resolve<Log>().Error($"{item.GetType().Name} failed to dispose", exception);
        }
    }

    private sealed class Binding
    {
        public required Type Type { get; init; }
        public Func<Container, object>? Make { get; private init; }
        public object? Instance { get; set; }
        public bool IsLazy { get; private init; }
        public bool HasHooks { get; private init; }
        public bool IsBeingMade { get; set; }
        public bool IsAwake { get; set; }

        public static Binding Made(Type type, Func<Container, object> make, bool isLazy) =>
            new() { Type = type, Make = make, IsLazy = isLazy, HasHooks = true };

        public static Binding Existing(object instance, bool hasHooks) => new() { Type = instance.GetType(), Instance = instance, HasHooks = hasHooks };
    }
}
