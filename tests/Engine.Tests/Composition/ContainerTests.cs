/*
 * Checks how the container builds objects, chooses between bindings, runs lifecycle hooks and
 * passes signals between scopes. Each test takes a fresh root container from New, adds bindings
 * and, where scopes matter, creates a child that falls back to its parent for what it does not
 * bind itself. The small private classes exist to give the container constructors to fill.
 */
namespace Engine.Tests.Composition;

public class ContainerTests
{
    private interface IShelf;
    private sealed class Shelf : IShelf;
    /// <summary>
    /// Covers three ways to fill a parameter: by type, by the name in Inject, and by a default when
    /// nothing is given.
    /// </summary>
    private sealed class Cupboard(IShelf shelf, [Inject("height")] int height, string label = "none")
    {
        public IShelf Shelf => shelf;
        public int Height => height;
        public string Label => label;
    }
    /// <summary>
    /// Chicken and Egg need each other, so neither can be built first.
    /// </summary>
    private sealed class Chicken(Egg egg) { public Egg Egg => egg; }
    private sealed class Egg(Chicken chicken) { public Chicken Chicken => chicken; }

    private static Container New()
    {
        var log = new Log();
        return new Container(log, new Scheduler(log), new Clock(new HeadlessHost(new TestScene(_ => { }))));
    }

    [Fact]
    public void A_singleton_resolves_to_the_same_object_by_class_and_by_interface()
    {
        var container = New();
        container.Single<Shelf>();
        container.Start();

        Assert.Same(container.Resolve<Shelf>(), container.Resolve<IShelf>());
        // The child has no binding of its own and must return the parent's object, not a second
        // one.
        Assert.Same(container.Resolve<IShelf>(), container.CreateChild().Resolve<IShelf>());
    }

    [Fact]
    public void The_nearest_binding_wins_and_given_arguments_take_precedence()
    {
        var container = New();
        container.Single<Shelf>();
        container.Value(3, "height");
        var child = container.CreateChild(c => c.Value(7, "height"));

        Assert.Equal((3, "none"), (container.Create<Cupboard>().Height, container.Create<Cupboard>().Label));
        // The child's 7 hides the parent's 3, the shelf still comes from the parent, and the given
        // string replaces the default label.
        Assert.Equal((7, "tall"), (child.Create<Cupboard>("tall").Height, child.Create<Cupboard>("tall").Label));
        // An argument that no parameter takes is an error rather than being ignored.
        Assert.Throws<InvalidOperationException>(() => child.Create<Cupboard>("tall", 'x'));
    }

    [Fact]
    public void A_circular_dependency_is_reported_instead_of_overflowing_the_stack()
    {
        var container = New();
        // Lazy bindings allow both to be registered before either is built; the cycle shows up
        // only on Resolve.
        container.Lazy<Chicken>();
        container.Lazy<Egg>();

        Assert.Contains("circular dependency", Assert.Throws<InvalidOperationException>(() => container.Resolve<Egg>()).Message);
    }

    private sealed class Worker(string name, List<string> calls) : IInitializable, IDisposable, ILateDisposable
    {
        public void Initialize() => calls.Add($"{name} begins");
        public void Dispose() => calls.Add($"{name} ends");
        public void LateDispose() => calls.Add($"{name} leaves");
    }

    [Fact]
    public void Hooks_run_in_binding_order_and_disposal_in_reverse()
    {
        var calls = new List<string>();
        var container = New().CreateChild();
        container.Single(_ => new Worker("a", calls));
        container.Single(_ => new Worker("b", calls));
        container.Start();
        container.Dispose();
        // The second call must add nothing to the list, so disposing twice runs the hooks once.
        container.Dispose();

        // Every Dispose comes before the first LateDispose, and both go through the workers in
        // reverse.
        Assert.Equal(["a begins", "b begins", "b ends", "a ends", "b leaves", "a leaves"], calls);
    }

    [Fact]
    public void Signals_reach_every_scope_and_disposing_a_scope_unsubscribes_its_listeners()
    {
        var root = New();
        var child = root.CreateChild();
        var heard = new List<string>();
        // Subscribed first, so that its exception comes before the other listeners have been
        // called.
        root.Resolve<SignalBus>().Subscribe<string>(_ => throw new InvalidOperationException("must not stop the other listeners"));
        root.Resolve<SignalBus>().Subscribe<string>(text => heard.Add($"root {text}"));
        child.Resolve<SignalBus>().Subscribe<string>(text => heard.Add($"child {text}"));

        child.Resolve<SignalBus>().Fire("1");
        root.Resolve<SignalBus>().Fire("2");
        child.Dispose();
        root.Resolve<SignalBus>().Fire("3");

        // A signal reaches both scopes whichever one fires it, and the root's listener, subscribed
        // earlier, hears it first. After the child is gone only the root hears "3".
        Assert.Equal(["root 1", "child 1", "root 2", "child 2", "root 3"], heard);
    }
}
