using System.Numerics;

namespace Nubbix.Game.UserTarget.Providers;

internal static class CameraPlaces
{
    /// <summary>The point at a given distance in front of the camera that has the same screen position as a world position.</summary>
    public static Vector3 InFrontOf(this Camera camera, Vector3 position, float distance) => camera.InFrontAt(camera.ToScreen(position), distance);

    public static Vector3 InFrontAt(this Camera camera, Vector2 screen, float distance) => camera.ScreenRay(screen).Origin + camera.Node.Forward * distance;
}
