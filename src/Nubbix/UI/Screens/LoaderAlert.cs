/*
 * Shows a spinner over an opaque backdrop while a load runs, and swallows pointer input meanwhile.
 * Appearing blocks input and fades one canvas group in, Cover skips that fade, and disappearing
 * releases input before fading the same group out. The spinner turns on every update, whatever the
 * fade is doing.
 */
using System.Numerics;

namespace Nubbix.UI;

/// <summary>A full-screen spinner that covers the game during long loads.</summary>
public sealed class LoaderAlert : QueueScreen
{
    private const float FadeDuration = 0.2f;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Paintings _paintings = null!;

    private readonly CanvasGroup _group = new() { Alpha = 0 };
    private readonly Image _spinnerImage = new() { Color = Look.Level, Kind = ImageKind.Filled, FillAmount = 0.7f };

    /// <summary>Spinner speed in degrees per second.</summary>
    public float Speed { get; init; } = -360;

    public static RectNode Template()
    {
        var loader = new LoaderAlert();
        return new RectNode("Loader", loader, loader._group, new Image { Color = Look.Wall, IsTouchable = true },
            new RectNode("Track", Look.Sheet(90)) { SizeDelta = new Vector2(180) },
            new RectNode("Spinner", loader._spinnerImage) { SizeDelta = new Vector2(140) },
            Icon.Template("mood", Look.Level, 84)).Stretch();
    }

    public override void OnAppear(Action? onComplete)
    {
        // Set on each appearance, because OnDisappear clears it.
        _group.BlocksPointer = true;
        _tweens.Fade(_group, 1, FadeDuration);
        // The callback goes to the base class and not to the fade, so it isn't tied to the end of
        // the tween above.
        base.OnAppear(onComplete);
    }

    /// <summary>Covers the game at once, without fading in.</summary>
    public void Cover()
    {
        // A fade still running would overwrite the alpha set below, so it is stopped first.
        _tweens.Kill(_group);
        _group.Alpha = 1;
    }

    /// <summary>Unblocks input at once, while the cover still fades out.</summary>
    public override void OnDisappear(Action? onComplete)
    {
        _group.BlocksPointer = false;
        _tweens.Kill(_group);
        // The callback waits for the fade's end, so the loader isn't reported as gone while it is
        // still visible.
        _tweens.Fade(_group, 0, FadeDuration).OnDone(() => onComplete?.Invoke());
    }

    /// <summary>
    /// The ring is requested at 140, the size of the spinner's node; change both together.
    /// </summary>
    protected override void OnWake() => _spinnerImage.Sprite = _paintings.Ring(140, 14);

    /// <summary>
    /// Scaling by the frame time keeps the speed independent of the frame rate: at -360 degrees per
    /// second, a frame of 0.02 seconds turns the ring by -7.2 degrees.
    /// </summary>
    protected override void OnUpdate() =>
        _spinnerImage.Node.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(Speed * Clock.Delta));
}
