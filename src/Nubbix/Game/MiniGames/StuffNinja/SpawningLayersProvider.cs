using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja;

public enum PreferredLayerDepth { Farthest, Closest }

/// <summary>Spreads simultaneous items over depth layers, so that they pass each other without intersecting.</summary>
public sealed class SpawningLayersProvider(Camera camera)
{
    /// <summary>Distance of the first layer from the camera and the spacing of layers, in world units. The pet and the background are behind the last layer.</summary>
    private const float MinDepth = 24, LayerSize = 2.2f;
    private const int Count = 5;

    public IReadOnlyList<SpawningLayer> Layers { get; } = [.. Enumerable.Range(0, Count).Select(number => new SpawningLayer(camera.Node.World, MinDepth + number * LayerSize))];

    public SpawningLayer GetMostFreeLayer(PreferredLayerDepth depth) =>
        (depth == PreferredLayerDepth.Closest ? Layers : Layers.Reverse()).MinBy(layer => layer.UsagesCount)!;
}

/// <summary>One depth layer. It stores the initial camera matrix, so camera shake doesn't move it.</summary>
public sealed class SpawningLayer(Matrix4x4 view, float depth)
{
    public int UsagesCount { get; private set; }

    public void Take() => UsagesCount++;
    public void Release() => UsagesCount = Math.Max(0, UsagesCount - 1);

    /// <summary>Converts a position in the camera's xy plane to a world position in this layer.</summary>
    public Vector3 GetPositionInLayer(Vector2 place) => Vector3.Transform(new Vector3(place, depth), view);
}
