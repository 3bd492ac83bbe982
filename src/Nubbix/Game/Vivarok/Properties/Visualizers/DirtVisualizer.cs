/*
 * Adds dirt until the pet has as many pieces as the cleaning progress calls for. Each level change
 * gives a wanted count, and Add fills the gap: the spawner makes a piece, the picker names a free
 * spot, and the piece is attached there and grown. Pieces are counted through the picker's
 * DirtDictionary, and a rise in the property removes none here.
 */
using System.Numerics;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// <summary>Adds dirt to the pet as its cleaning property falls. The dirt stays until the player pulls it off.</summary>
public sealed class DirtVisualizer(
    VivarokInstance vivarok, IPropertiesService propertiesService, SignalBus signalBus, IRemoteConfigService remoteConfig,
    DirtSpotPicker spots, DirtSpawner spawner, Tweens tweens, Random random) : AbstractPropertyVisualizer<CleaningProperty>(vivarok, propertiesService, signalBus)
{
    /// <summary>
    /// Never more than the picker's spots, because SelectRandomSpotName throws when none is free.
    /// </summary>
    private readonly int _dirtSpotsCount = (int)Math.Clamp(remoteConfig.GetValue("hygieneMaxDirtSpots").LongValue, 1, DirtSpotPicker.AllowedDirtSpotsCount);

    protected override void HandlePropertyLevelChange(float level, float oldLevel)
    {
        // With 6 spots and progress 0.5 this is (int)3.01 = 3. The 0.01 keeps a rounded product
        // such as 2.9999 from being cut to 2.
        var wanted = (int)((1 - Property!.Progress) * _dirtSpotsCount + 0.01f);
        while (spots.DirtDictionary.Count < wanted)
            Add();
    }

    private void Add()
    {
        var dirt = spawner.CreateDirtInstance();
        var spot = spots.SelectRandomSpotName();
        spots.DirtDictionary[dirt] = spot;
        dirt.Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, random.Range(-MathF.PI, MathF.PI));
        // dirt on the forehead is moved up, so that it doesn't intersect the brows
        dirt.Node.Position = spot is KeyPointType.ForeheadLeft or KeyPointType.ForeheadRight ? new Vector3(0, 0.5f, 0) : Vector3.Zero;
        View!.GetKeyPoint(spot)!.Attach(dirt.Node);

        // the dirt grows in width first, then in height
        var (mesh, scale) = (dirt.MeshTransform, dirt.MeshTransform.Scale);
        mesh.Scale = new Vector3(0, 0.01f, 0);
        // Each tween replaces one axis of the current scale, so the three can overlap without
        // undoing each other.
        tweens.To(mesh, 0, scale.X, 1, x => mesh.Scale = mesh.Scale with { X = x }).Ease(Ease.OutElastic);
        tweens.To(mesh, 0, scale.Z, 1, z => mesh.Scale = mesh.Scale with { Z = z });
        tweens.To(mesh, 0.01f, scale.Y, 1, y => mesh.Scale = mesh.Scale with { Y = y }).Ease(Ease.OutElastic).Delay(0.3f);
    }
}

public static class DirtVisualizerInstaller
{
    public static void Install(Container container, IReadOnlyList<Func<Node>> templates)
    {
        container.Single<DirtSpotPicker>();
        container.Single<DirtSpawner>(templates);
        container.Single<DirtVisualizer>();
    }
}
