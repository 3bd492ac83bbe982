using System.Numerics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Keeps the two roofs in sight that matter. Its node glides over the ground, with the camera and the light above it.</summary>
public sealed class CameraController(Camera camera) : Component
{
    /// <summary>What is seen above and below a gap, and around a box.</summary>
    private const float AdditionalSize = 9, ZoomSize = 19;

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>They walk towards the player, so that what is before them takes more room than what is behind.</summary>
    public Task AnimateCamera(Vector3 first, Vector3 second) => Move(Vector3.Lerp(first, second, 0.6f), Vector3.Distance(first, second) + AdditionalSize);

    public Task ZoomToObject(Vector3 place) => Move(place, ZoomSize);

    public Vector2 ToScreen(Vector3 place) => camera.ToScreen(place);

    private async Task Move(Vector3 place, float size)
    {
        var way = _tweens.MoveTo(Node, place, 1).Ease(Ease.InOutQuad).Follow(Scene.TimeScale);
        _ = _tweens.To(camera, camera.Size, size, 1, now => camera.Size = now).Ease(Ease.InOutQuad).Follow(Scene.TimeScale);
        await way;
    }
}
