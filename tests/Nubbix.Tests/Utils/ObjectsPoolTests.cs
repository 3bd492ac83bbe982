/*
 * Checks the pool's life cycle in a running headless game: spawn, delayed despawn, pause and
 * reuse. The test holds one reference, first, and compares later spawns with it to see when that
 * object is free again. The order matters, because each spawn takes an object away from those that
 * are free.
 */
using System.Numerics;

namespace Nubbix.Tests.Utils;

public class ObjectsPoolTests
{
    private sealed class Star : Component;

    private sealed class Sky : SceneTemplate
    {
        public override void Build(Scene scene) { }
    }

    private sealed class None : IPoolObjectSelector<Star>
    {
        public Star? Select(IReadOnlyList<Star> free) => null;
    }

    [Fact]
    public void Objects_return_to_the_pool_after_their_delay_and_are_reused()
    {
        using var host = new HeadlessHost(new Sky());
        var scene = host.Game.Scenes.All[0];
        var template = new MonoObjectParams(() => new Node("star", new Star()), scene.Root, default, Quaternion.Identity);
        host.Do(() =>
        {
            var pool = new MonoObjectsPool<Star, MonoObjectParams>(new MonoByDiContainerCreator<Star>(), [], 2, template, template);
            var place = new MonoSpawnParams(new Vector3(1, 2, 3), Quaternion.Identity);
            var first = pool.Spawn(place, template);
            Assert.Equal(place.Position, first.Node.WorldPosition);

            pool.Despawn(first, new MonoDespawnParams(0.5f));
            Assert.NotSame(first, pool.Spawn(place, template));

            // The delay follows the scene's time scale, so two paused seconds must not use up the
            // 0.5 seconds; after resuming, 0.6 seconds do.
            scene.TimeScale.Pause(this);
            host.Run(2);
            Assert.True(first.Node.IsActive);

            scene.TimeScale.Resume(this);
            host.Run(0.6);
            Assert.False(first.Node.IsActive);
            // The selector refuses the free objects, so first is still free for the plain spawn
            // that follows.
            Assert.NotSame(first, pool.Spawn(place, template, new None()));
            Assert.Same(first, pool.Spawn(place, template));
            Assert.True(first.Node.IsActive);
        });
    }
}
