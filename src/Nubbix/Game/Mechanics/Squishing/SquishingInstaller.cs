using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Squishing;

/// Makes the pet's body soft in a scene.
public sealed record SquishingInstaller
{
    /// Stiffer skin would flutter for ever after a wild pull.
    public float SpringForce { get; init; } = 2000;
    public float DampingRate { get; init; } = 0.9f;
    public float Elasticity { get; init; } = 1;
    public float LockingElasticity { get; init; } = 0.005f;
    public float MaxBackwardOffset { get; init; } = 0.7f;
    public RotatorSettings Rotation { get; init; } = new();

    public void Install(Container container, VivarokView view)
    {
        var mesh = view.UpdateableMesh;
        var updater = new SquishableMeshUpdater(mesh.VerticesCount, MaxBackwardOffset, LockingElasticity, SpringForce, DampingRate, Elasticity);
        mesh.AddMeshUpdater(updater);
        container.Lifetime.Token.Register(() => mesh.RemoveMeshUpdater(updater));

        container.Single<VerticesPinnerRotatable>(arguments: [Rotation, mesh, updater]);
        container.Single<SquishingController>();
    }
}
