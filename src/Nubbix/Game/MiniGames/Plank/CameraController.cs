using System.Numerics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Keeps the current and the next roof in view. It moves a ground-level node that carries the camera and the light.</summary>
public sealed class CameraController(Camera camera) : Component
{
    /// <summary>Orthographic camera sizes in world units: the margin added to the distance between two roofs, and the size when zoomed in on a gift box.</summary>
    private const float AdditionalSize = 10, ZoomSize = 20;

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>Frames two roofs. The view is shifted towards the second, because the characters walk towards the camera.</summary>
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
