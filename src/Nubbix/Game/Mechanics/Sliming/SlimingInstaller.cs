using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Sliming;

/// <summary>Installs sliming (pushing the pet's soft body at given points) in a scene. A scene can't also have squishing, because only the mesh updater added last runs.</summary>
public sealed record SlimingInstaller
{
    public float SpringForce { get; init; } = 3000;
    public float DampingRate { get; init; } = 0.9f;
    public float Elasticity { get; init; } = 1;
    public float ForceApplyingElasticity { get; init; } = 0.005f;
    public float Force { get; init; } = 1;
    public float ForceRadius { get; init; } = 2;

    public void Install(Container container, VivarokView view)
    {
        var mesh = view.UpdateableMesh;
        var updater = new SlimableMeshUpdater(mesh.Data, -mesh.Node.Forward, Force, ForceRadius, ForceApplyingElasticity, SpringForce, DampingRate, Elasticity);
        mesh.AddMeshUpdater(updater);
        container.Lifetime.Token.Register(() => mesh.RemoveMeshUpdater(updater));
        container.Single<SlimingController>(updater);
    }
}
