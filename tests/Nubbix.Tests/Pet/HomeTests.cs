/*
 * Checks a freshly started home: after three seconds the pet is idle and the log holds no error,
 * and a key point attached to another vertex has moved there after one frame.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Tests.Pet;

public class HomeTests
{
    [Fact]
    public void The_home_scene_starts_with_an_idle_pet_and_no_errors()
    {
        using var game = new PetGame();
        game.Host.Run(3);
        Assert.IsType<IdleState>(game.Machine.CurrentState);
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void A_key_point_follows_the_vertex_that_it_was_moved_to()
    {
        using var game = new PetGame();
        var (nose, vertex) = (game.Pet.View!.GetKeyPoint(KeyPointType.Nose)!, game.Pet.View.GetKeyPoint(KeyPointType.ChinLeft)!.AttachedVertexIndex);
        nose.AttachToVertex(vertex);
        game.Host.Step();
        Assert.Equal(vertex, nose.AttachedVertexIndex);
        // Only nearness is required: the container may lie up to 0.2 from the vertex.
        Assert.InRange(Vector3.Distance(nose.Container.Position, game.Pet.View.Renderer.Mesh!.Positions[vertex]), 0, 0.2f);
    }
}
