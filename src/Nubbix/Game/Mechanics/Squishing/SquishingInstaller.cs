using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>Makes the pet's body soft in a scene.</summary>
public sealed record SquishingInstaller
{
    /// <summary>How far a pull reaches into the body. It must be more than the longest pull, or the skin folds over itself.</summary>
    public float Softness { get; init; } = 2.3f;

    public float SpringForce { get; init; } = 1500;
    public float DampingRate { get; init; } = 0.9f;
    public RotatorSettings Rotation { get; init; } = new();

    public void Install(Container container, VivarokView view)
    {
        var mesh = view.UpdateableMesh;
        var updater = new SquishableMeshUpdater(Softness, SpringForce, DampingRate);
        mesh.AddMeshUpdater(updater);
        container.Lifetime.Token.Register(() => mesh.RemoveMeshUpdater(updater));

        container.Single<VerticesPinnerRotatable>(arguments: [Rotation, mesh, updater]);
        container.Single<SquishingController>();
    }
}
