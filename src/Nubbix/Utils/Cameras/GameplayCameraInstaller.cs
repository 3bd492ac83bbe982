namespace Nubbix.Utils;

/// <summary>Binds a scene's camera, and the adjuster beside it if there is one. Other places than the pet's home put their name before the ids.</summary>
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
