using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Common tweens. Each starts from the value at the time it begins, and has the animated object as its target for Kill.</summary>
public static class TweenMoves
{
    public static Tween Fade(this Tweens tweens, CanvasGroup group, float to, float seconds) =>
        tweens.To(group, () => group.Alpha, to, seconds, alpha => group.Alpha = alpha);

    public static Tween Fade(this Tweens tweens, Graphic graphic, float to, float seconds) =>
        tweens.To(graphic, () => graphic.Color.A, to, seconds, alpha => graphic.Color = graphic.Color.WithAlpha(alpha));

    public static Tween Color(this Tweens tweens, Graphic graphic, Color to, float seconds) =>
        tweens.To(graphic, () => graphic.Color, to, seconds, color => graphic.Color = color);

    public static Tween Fill(this Tweens tweens, Image image, float to, float seconds) =>
        tweens.To(image, () => image.FillAmount, to, seconds, amount => image.FillAmount = amount);

    public static Tween MoveTo(this Tweens tweens, RectNode node, Vector2 to, float seconds) =>
        tweens.To(node, () => node.AnchoredPosition, to, seconds, place => node.AnchoredPosition = place);

    public static Tween MoveTo(this Tweens tweens, Node node, Vector3 to, float seconds) =>
        tweens.To(node, () => node.Position, to, seconds, place => node.Position = place);

    public static Tween MoveToWorld(this Tweens tweens, Node node, Vector3 to, float seconds) =>
        tweens.To(node, () => node.WorldPosition, to, seconds, place => node.WorldPosition = place);

    public static Tween SizeTo(this Tweens tweens, RectNode node, Vector2 to, float seconds) =>
        tweens.To(node, () => node.SizeDelta, to, seconds, size => node.SizeDelta = size);

    public static Tween ScaleTo(this Tweens tweens, Node node, float to, float seconds) => tweens.ScaleTo(node, new Vector3(to), seconds);

    public static Tween ScaleTo(this Tweens tweens, Node node, Vector3 to, float seconds) =>
        tweens.To(node, () => node.Scale, to, seconds, scale => node.Scale = scale);

    /// <summary>Rotates the node about its local z axis by the given degrees, which may exceed 360.</summary>
    public static Tween Spin(this Tweens tweens, Node node, float degrees, float seconds)
    {
        var start = Quaternion.Identity;
        return tweens.To(node, () =>
        {
            start = node.Rotation;
            return 0f;
        }, float.DegreesToRadians(degrees), seconds, angle => node.Rotation = start * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle));
    }

    /// <summary>Rotates the node to Euler angles in degrees, by the shortest path.</summary>
    public static Tween TurnTo(this Tweens tweens, Node node, Vector3 angles, float seconds)
    {
        var turn = Vector3.DegreesToRadians(angles);
        return tweens.To(node, () => node.Rotation, Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z), seconds, rotation => node.Rotation = rotation);
    }

    /// <summary>Animates a number in a label. The format "N0" groups thousands; "0" doesn't.</summary>
    public static Tween Count(this Tweens tweens, Label label, int from, int to, float seconds, string format = "N0") =>
        tweens.To(label, from, to, seconds, number => label.Text = MathF.Round(number).ToString(format, CultureInfo.InvariantCulture));
}
