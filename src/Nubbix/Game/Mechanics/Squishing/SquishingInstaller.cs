using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>Installs the squishable soft body for the pet of a scene.</summary>
public sealed record SquishingInstaller
{
    public RotatorSettings Rotation { get; init; } = new();

    public void Install(Container container, VivarokView view)
    {
        var mesh = view.UpdateableMesh;
        var updater = new SquishableMeshUpdater(mesh.Data);
        mesh.AddMeshUpdater(updater);
        container.Lifetime.Token.Register(() => mesh.RemoveMeshUpdater(updater));

        container.Single<VerticesPinnerRotatable>(Rotation, mesh, updater);
        container.Single<SquishingController>();
    }
}
