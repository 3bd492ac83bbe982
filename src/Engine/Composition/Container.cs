using System.Collections;

namespace Engine;

/// <summary>Knows how the objects of one scope are made, makes them, and ends them. What it lacks, its parents answer.</summary>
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

    /// <summary>The outermost container of a game.</summary>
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

    /// <summary>The whole game's, for what outlives the scope in which it begins: a flow that replaces its own scene.</summary>
    public Container Root => Parent?.Root ?? this;

    public Lifetime Lifetime { get; }
    public Ticks Ticks { get; } = null!;

    // Binding

    /// <summary>One object, made when the container starts, known by its own type and all its interfaces. Arguments are for it alone.</summary>
    public void Single<T>(params object[] arguments) where T : class =>
        Bind(Binding.Made(typeof(T), c => c.Create(typeof(T), arguments), isLazy: false), KnownAs(typeof(T)));

    public void Single<T>(Func<Container, T> make) where T : class => Bind(Binding.Made(typeof(T), make, isLazy: false), KnownAs(typeof(T)));

    /// <summary>The same, but made when somebody first asks for it.</summary>
    public void Lazy<T>() where T : class =>
        Bind(Binding.Made(typeof(T), c => c.Create(typeof(T)), isLazy: true), KnownAs(typeof(T)));

    /// <summary>An object that exists already, known by its own type and all its interfaces. The container calls its hooks.</summary>
    public void Instance(object instance) => Bind(Binding.Existing(instance, hasHooks: true), KnownAs(instance.GetType()));

    /// <summary>A value known by exactly the type T.</summary>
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

    /// <summary>Everything bound for the type here and in the parents, outermost first.</summary>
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
            throw new InvalidOperationException($"{binding.Type.Name} needs itself to be made");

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

    // Making

    public T Create<T>(params object[] arguments) => (T)Create(typeof(T), arguments);

    /// <summary>A new object: each constructor parameter and marked member takes a given argument of its type, else what is bound.</summary>
    public object Create(Type type, params object[] arguments) => Recipe.For(type).Make(this, arguments);

    /// <summary>Fills the marked members of an object that the container did not make.</summary>
    public void Inject(object target) => Recipe.For(target.GetType()).Fill(this, target);

    public Container CreateChild(Action<Container>? install = null)
    {
        var child = new Container(this);
        install?.Invoke(child);
        return child;
    }

    // Life

    /// <summary>Makes what isn't lazy, then initializes everything in binding order.</summary>
    public void Start()
    {
        MakeAll();
        Initialize();
    }

    internal void MakeAll()
    {
        // makers may bind more, so the list can grow meanwhile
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
            Resolve<Log>().Error($"{item.GetType().Name} failed to end", exception);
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
