/*
 * Runs the life cycle of a scene's components. Begin builds the services and wakes the components
 * already in the tree; nodes and components added later come in through the Enter methods.
 * Component.Refresh calls Join and Leave as a component starts or stops running, which keeps the
 * rosters limited to running components. Update first starts the waiting components, then calls
 * the update hooks.
 */
namespace Engine;

/// <summary>A loaded scene: its nodes, its services and the world that its cameras see.</summary>
public sealed class Scene
{
    private readonly Roster<Component> _waiting = new();
    private readonly Roster<Component> _updates = new();
    private readonly Roster<Component> _lateUpdates = new();
    private readonly Roster<Component> _fixedUpdates = new();
    private bool _isBuilt;

    internal Scene(string name, Container container, World world, TimeScale? parentScale)
    {
        Name = name;
        Container = container;
        World = world;
        Clock = container.Resolve<Clock>();
        TimeScale = new TimeScale(parentScale);
        container.Value(this);
        container.Value(TimeScale);
        container.Lazy<Bodies>();
        Root = new Node(name);
    }

    public string Name { get; }
    public Node Root { get; }
    public Container Container { get; }
    public World World { get; }
    public TimeScale TimeScale { get; }
    public Clock Clock { get; }

    /// <summary>Starts the scene: creates its services, injects its components, calls their OnWake and (if active) OnEnable, then initializes the services.</summary>
    internal void Begin()
    {
        Container.MakeAll();
        // Must be set before Enter, which otherwise ignores the root and leaves its components
        // unwoken.
        _isBuilt = true;
        Enter(Root);
        Container.Initialize();
    }

    internal void End()
    {
        // The nodes go first, because the hooks called while they are destroyed may still need the
        // container, if only to log an error.
        Root.Destroy();
        Container.Dispose();
    }

    internal void Enter(Node node)
    {
        if (!_isBuilt)
            return;
        var components = new List<Component>();
        // The whole subtree gets its scene before any component wakes, so OnWake can use Scene on
        // all of its nodes.
        node.AssignScene(this, components);
        Wake(components);
    }

    internal void Enter(Component component)
    {
        if (_isBuilt)
            Wake([component]);
    }

    private static void Wake(List<Component> components)
    {
        // A component wakes only once; one destroyed before it entered the scene is dropped here
        // too.
        components.RemoveAll(component => component.State != ComponentState.New);
        // Separate passes let OnWake rely on the whole group being injected, and OnEnable on every
        // OnWake having been called. Guard logs a failed injection and the pass goes on.
        foreach (var component in components)
            component.Guard(() => component.Node.NearestContainer.Inject(component));
        foreach (var component in components)
            component.Wake();
        foreach (var component in components)
            component.Refresh();
    }

    internal void Join(Component component)
    {
        // A component that has already started skips this when enabled again, so OnStart isn't
        // repeated. One disabled before its start queues again.
        if (component.State == ComponentState.Awake)
            _waiting.Add(component);
        if (component.Hooks.HasFlag(Hook.Update))
            _updates.Add(component);
        if (component.Hooks.HasFlag(Hook.LateUpdate))
            _lateUpdates.Add(component);
        if (component.Hooks.HasFlag(Hook.FixedUpdate))
            _fixedUpdates.Add(component);
    }

    internal void Leave(Component component)
    {
        _waiting.Remove(component);
        if (component.Hooks.HasFlag(Hook.Update))
            _updates.Remove(component);
        if (component.Hooks.HasFlag(Hook.LateUpdate))
            _lateUpdates.Remove(component);
        if (component.Hooks.HasFlag(Hook.FixedUpdate))
            _fixedUpdates.Remove(component);
    }

    internal void Update()
    {
        foreach (var component in _waiting)
        {
            // Removed before the call, so that OnStart runs once. Start also sets the state that
            // Call checks, so the component's first update follows in the same frame.
            _waiting.Remove(component);
            component.Start();
        }
        Call(_updates, static component => component.Update());
    }

    internal void LateUpdate() => Call(_lateUpdates, static component => component.LateUpdate());
    internal void FixedUpdate() => Call(_fixedUpdates, static component => component.FixedUpdate());

    private void Call(Roster<Component> components, Action<Component> hook)
    {
        foreach (var component in components)
        {
            // no per-frame hook runs before OnStart
            if (component.State != ComponentState.Started)
                continue;
            // Catches errors per component, so that the others still get their call. The failed
            // one stays in its roster and is called again next time.
            try
            {
                hook(component);
            }
            catch (Exception exception)
            {
                Container.Resolve<Log>().Error($"{component.Node.Path}: {component.GetType().Name} failed in an update", exception);
            }
        }
    }
}
