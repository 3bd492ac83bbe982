using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja;

public enum PreferredLayerDepth { Farthest, Closest }

/// <summary>Things that fly at the same time pass before and behind each other, each in a layer of its own as long as there are enough.</summary>
public sealed class SpawningLayersProvider(Camera camera)
{
    /// <summary>From the camera. The pet and the window lie behind the last one.</summary>
    private const float MinDepth = 24, LayerSize = 2.2f;
    private const int Count = 5;

    public IReadOnlyList<SpawningLayer> Layers { get; } = [.. Enumerable.Range(0, Count).Select(number => new SpawningLayer(camera.Node.World, MinDepth + number * LayerSize))];

    public SpawningLayer GetMostFreeLayer(PreferredLayerDepth depth) =>
        (depth == PreferredLayerDepth.Closest ? Layers : Layers.Reverse()).MinBy(layer => layer.UsagesCount)!;
}

/// <summary>It keeps its place when the camera shakes.</summary>
public sealed class SpawningLayer(Matrix4x4 view, float depth)
{
    public int UsagesCount { get; private set; }

    public void Take() => UsagesCount++;
    public void Release() => UsagesCount--;

    /// <summary>In the world, for a place seen from the camera.</summary>
    public Vector3 GetPositionInLayer(Vector2 place) => Vector3.Transform(new Vector3(place, depth), view);
}
