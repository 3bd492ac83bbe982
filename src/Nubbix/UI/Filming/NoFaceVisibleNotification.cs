using System.Numerics;

namespace Nubbix.UI.Filming;

/// <summary>Tells the player that the webcam sees no face.</summary>
public sealed class NoFaceVisibleNotification : Component
{
    private const float Time = 0.75f;

    [Inject] private readonly Tweens _tweens = null!;

    public static RectNode Template() => new RectNode("No face", new NoFaceVisibleNotification(), Look.Sheet(36),
        Caption.Template("film/no-face", new Label { Size = 32, Color = Look.Ink, Fits = true }).Stretch(left: 24, right: 24, bottom: 8, top: 8)) { Scale = Vector3.Zero }.Sized(430, 76);

    public Tween Show() => Move(0, 1, Ease.OutBack);
    public Tween Hide() => Move(1, 0, Ease.InBack);

    private Tween Move(float from, float to, Ease ease)
    {
        _tweens.Kill(Node);
        Node.Scale = new Vector3(from);
        return _tweens.ScaleTo(Node, to, Time).Ease(ease);
    }
}
