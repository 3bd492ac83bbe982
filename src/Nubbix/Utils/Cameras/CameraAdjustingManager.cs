namespace Nubbix.Utils;

/// <summary>Zooms the camera to the orthographic size targetSize when a scene starts, and back when the scene ends.</summary>
public sealed class CameraAdjustingManager(CameraAdjuster targetCameraAdjuster, float targetSize) : IInitializable, IDisposable
{
    private const float Duration = 0.5f;

    private float _prevSize;

    public void Initialize()
    {
        _prevSize = targetCameraAdjuster.TargetSize;
        targetCameraAdjuster.AdjustSize(targetSize, animated: true, Duration, force: false);
    }

    public void Dispose() => targetCameraAdjuster.AdjustSize(_prevSize, animated: true, Duration, force: false);
}

public static class GameplayCameraAdjusterInstaller
{
    public static void Install(Container container, float targetSize) =>
        container.Single(scope => new CameraAdjustingManager(scope.Resolve<CameraAdjuster>(GameplayCameraInstaller.AdjusterId), targetSize));
}
