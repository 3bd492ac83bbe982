using System.Numerics;

namespace Nubbix.UI;

/// <summary>Creates off-screen 3D stages that are rendered into UI screens. They are spaced apart, as two screens can be visible during a transition.</summary>
public static class SideStage
{
    private const string Name = "Stage";
    private const float Distance = 200;

    /// <summary>Adds a stage to the owner's scene. The stage loads its models through the owner's container, so they are released with the owner's screen.</summary>
    public static Node Add(Component owner, params IReadOnlyList<Node> things)
    {
        var scene = owner.Scene;
        var farthest = scene.Root.Children.Where(child => child.Name == Name).Select(child => child.Position.X).DefaultIfEmpty().Max();
        return scene.Root.Add(new Node(Name, [.. things]) { Container = owner.Container, Position = new Vector3(farthest + Distance, 0, 0) });
    }
}
