namespace Nubbix.Utils;

/// <summary>Binds a scene's camera and its CameraAdjuster, if any. Scenes other than the pet's home pass their name as a prefix for the binding ids.</summary>
public static class GameplayCameraInstaller
{
    public const string CameraId = "GameplayCamera";
    public const string AdjusterId = "GameplayCameraAdjuster";

    public static void Install(Container container, Node camera, string place = "")
    {
        container.Value(camera.Get<Camera>()!, place + CameraId);
        if (camera.Get<CameraAdjuster>() is { } adjuster)
            container.Value(adjuster, place + AdjusterId);
    }
}
