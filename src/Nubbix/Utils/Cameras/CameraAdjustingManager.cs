namespace Nubbix.Utils;

/// <summary>Zooms the camera to the orthographic size targetSize when a scene or screen starts, and back when it ends.</summary>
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
