namespace Nubbix.Utils;

/// <summary>Binds the home's camera and its CameraAdjuster by id, so that the care scenes above it can use them beside a camera of their own.</summary>
public static class GameplayCameraInstaller
{
    public const string CameraId = "GameplayCamera";
    public const string AdjusterId = "GameplayCameraAdjuster";

    public static void Install(Container container, Node camera)
    {
        container.Value(camera.Get<Camera>()!, CameraId);
        container.Value(camera.Get<CameraAdjuster>()!, AdjusterId);
    }
}
