namespace Nubbix.Utils;

/// <summary>Zooms the orthographic camera on the same node, keeping the visible width constant at any aspect ratio.</summary>
public sealed class CameraAdjuster : Component
{
    private const float TargetHWAspectRatio = 16 / 9f;

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>The orthographic size that the camera has at an aspect ratio of 9:16, in world units.</summary>
    public float TargetSize { get; private set; } = 8.5f;

    private Camera Camera => Node.Get<Camera>()!;

    public void AdjustSize(float targetSize, bool animated, float animationDuration, bool force)
    {
        if (!force && MathF.Abs(targetSize - TargetSize) < 1e-5f)
            return;
        TargetSize = targetSize;

        var camera = Camera;
        var size = targetSize / TargetHWAspectRatio / camera.Aspect;
        _tweens.Kill(this);
        if (animated && Clock.IsSmooth)
            _tweens.To(this, camera.Size, size, animationDuration, value => camera.Size = value).Ease(Ease.InQuart);
        else
            camera.Size = size;
    }

    /// <summary>Applies the size again. Call it after the aspect ratio has changed.</summary>
    public void ApplyManually() => AdjustSize(TargetSize, animated: false, 0, force: true);

    protected override void OnWake() => ApplyManually();
}
