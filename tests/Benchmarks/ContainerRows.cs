using Autofac;

namespace Benchmarks;

/// <summary>Compares our DI container with Autofac at creating an object with five dependencies.</summary>
public static class ContainerRows
{
    private const int Batch = 20_000;

    private sealed class A;
    private sealed class B;
    private sealed class C;
    private sealed class D;
    private sealed class E;
    private sealed record Consumer(A A, B B, C C, D D, E E);

    private sealed class EmptyScene : SceneTemplate
    {
        public override void Build(Scene scene) { }
    }

    public static IEnumerable<Row> Run()
    {
        var builder = new ContainerBuilder();
        builder.RegisterType<A>().SingleInstance();
        builder.RegisterType<B>().SingleInstance();
        builder.RegisterType<C>().SingleInstance();
        builder.RegisterType<D>().SingleInstance();
        builder.RegisterType<E>().SingleInstance();
        builder.RegisterType<Consumer>();
        using var theirs = builder.Build();

        using var host = new HeadlessHost(new EmptyScene());
        var ours = host.Game.Container.CreateChild();
        ours.Single<A>();
        ours.Single<B>();
        ours.Single<C>();
        ours.Single<D>();
        ours.Single<E>();
        ours.Start();

        var their = () => Repeat(() => theirs.Resolve<Consumer>());
        var our = () => Repeat(() => ours.Create<Consumer>());
        // JIT warm-up
        Measure.Median(20, their);
        Measure.Median(20, our);
        var limit = Measure.Median(41, their) / Batch * 1e6;
        yield return new("creating an object with five dependencies (limit: Autofac)", Measure.Median(41, our) / Batch * 1e6, limit, "ns");
    }

    private static void Repeat(Func<object> make)
    {
        for (var i = 0; i < Batch; i++)
            make();
    }
}
