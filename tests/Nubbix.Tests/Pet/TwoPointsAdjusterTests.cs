/*
 * Checks in a small headless scene that a node driven by two others keeps its offset from their
 * midpoint and turns with the line between them.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Tests.Pet;

public class TwoPointsAdjusterTests
{
    [Fact]
    public void The_node_follows_the_midpoint_and_rotation_of_its_two_points()
    {
        var (left, right) = (new Node("left") { Position = -Vector3.UnitX }, new Node("right") { Position = Vector3.UnitX });
        var middle = new Node("middle", new TwoPointsAdjuster(left, right, Vector3.UnitZ)) { Position = new Vector3(0, 5, 0) };
        using var host = new HeadlessHost(new TestScene(scene =>
        {
            foreach (var node in new[] { left, right, middle })
                scene.Root.Add(node);
        }));
        (left.Position, right.Position) = (left.Position + Vector3.UnitY, right.Position + Vector3.UnitY);
        host.Step();
        // Both points rise by 1, so the node goes from 5 to 6: its starting height above the
        // midpoint is kept.
        Assert.Equal((new Vector3(0, 6, 0), Quaternion.Identity), (middle.Position, middle.Rotation));

        (left.Position, right.Position) = (-Vector3.UnitY, Vector3.UnitY);
        host.Step();
        // The line from left to right now points up, so the node's x axis must too.
        Assert.True(Vector3.Distance(Vector3.UnitY, Vector3.Transform(Vector3.UnitX, middle.Rotation)) < 0.001f);
    }
}
