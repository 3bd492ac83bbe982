namespace Engine.Tests.Composition;

public class ContainerTests
{
    private interface IShelf;
    private sealed class Shelf : IShelf;
    private sealed class Cupboard(IShelf shelf, [Inject("height")] int height, string label = "none")
    {
        public IShelf Shelf => shelf;
        public int Height => height;
        public string Label => label;
    }
    private sealed class Chicken(Egg egg) { public Egg Egg => egg; }
    private sealed class Egg(Chicken chicken) { public Chicken Chicken => chicken; }

    private static Container New()
    {
        var log = new Log();
        return new Container(log, new Scheduler(log), new Clock(new HeadlessHost(new TestScene(_ => { }))));
    }

    [Fact]
    public void A_single_is_one_object_under_all_its_names()
    {
        var container = New();
        container.Single<Shelf>();
        container.Start();

        Assert.Same(container.Resolve<Shelf>(), container.Resolve<IShelf>());
        Assert.Same(container.Resolve<IShelf>(), container.CreateChild().Resolve<IShelf>());
    }

    [Fact]
    public void The_nearest_container_answers_and_given_arguments_come_first()
    {
        var container = New();
        container.Single<Shelf>();
        container.Value(3, "height");
        var child = container.CreateChild(c => c.Value(7, "height"));

        Assert.Equal((3, "none"), (container.Create<Cupboard>().Height, container.Create<Cupboard>().Label));
        Assert.Equal((7, "tall"), (child.Create<Cupboard>("tall").Height, child.Create<Cupboard>("tall").Label));
    }

    [Fact]
    public void A_circle_is_named_instead_of_overflowing_the_stack()
    {
        var container = New();
        container.Lazy<Chicken>();
        container.Lazy<Egg>();

        Assert.Contains("needs itself", Assert.Throws<InvalidOperationException>(() => container.Resolve<Egg>()).Message);
    }

    private sealed class Worker(string name, List<string> diary) : IInitializable, IDisposable, ILateDisposable
    {
        public void Initialize() => diary.Add($"{name} begins");
        public void Dispose() => diary.Add($"{name} ends");
        public void LateDispose() => diary.Add($"{name} leaves");
    }

    [Fact]
    public void Hooks_run_in_binding_order_and_end_in_reverse()
    {
        var diary = new List<string>();
        var container = New().CreateChild();
        container.Single(_ => new Worker("a", diary));
        container.Single(_ => new Worker("b", diary));
        container.Start();
        container.Dispose();
        container.Dispose();

        Assert.Equal(["a begins", "b begins", "b ends", "a ends", "b leaves", "a leaves"], diary);
    }

    [Fact]
    public void Signals_reach_every_scope_and_a_scope_takes_its_listeners_along()
    {
        var root = New();
        var child = root.CreateChild();
        var heard = new List<string>();
        root.Resolve<SignalBus>().Subscribe<string>(_ => throw new InvalidOperationException("fails, and keeps nobody from hearing"));
        root.Resolve<SignalBus>().Subscribe<string>(text => heard.Add($"root {text}"));
        child.Resolve<SignalBus>().Subscribe<string>(text => heard.Add($"child {text}"));

        child.Resolve<SignalBus>().Fire("1");
        root.Resolve<SignalBus>().Fire("2");
        child.Dispose();
        root.Resolve<SignalBus>().Fire("3");

        Assert.Equal(["root 1", "child 1", "root 2", "child 2", "root 3"], heard);
    }
}
