using System.Numerics;

namespace Nubbix.UI;

/// <summary>Small stages in the world whose pictures are parts of screens. Each stands apart, as one screen may give way to the next while both are seen.</summary>
public static class SideStage
{
    private const string Name = "Stage";
    private const float Distance = 200;

    /// <summary>The stage loads through its owner's container, so its models go with the screen.</summary>
    public static Node Add(Component owner, params IReadOnlyList<Node> things)
    {
        var scene = owner.Scene;
        var farthest = scene.Root.Children.Where(child => child.Name == Name).Select(child => child.Position.X).DefaultIfEmpty().Max();
        return scene.Root.Add(new Node(Name, [.. things]) { Container = owner.Container, Position = new Vector3(farthest + Distance, 0, 0) });
    }
}
