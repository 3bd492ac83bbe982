using System.Numerics;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.FaceTracking;

/// <summary>Maps the blend shape weights of a human face to the pet's animation channels (Dial), which are fewer and more exaggerated.</summary>
public static class MirroredFace
{
    private const float FurthestLook = 30, FeelersSwing = 2.5f;

    /// <summary>Writes the pose. As <paramref name="present"/> falls from 1 (face tracked) to 0 (no face), the pet blends to a friendly smile and idle eye movement.</summary>
    public static void Pose(Pose<Dial> pose, IReadOnlyDictionary<Layers, float> weights, Quaternion eyes, Vector3 feelers, float present)
    {
        var frown = (Of(Layers.MouthFrownLeft) + Of(Layers.MouthFrownRight)) / 2;
        // FaceSync keeps the last smile weight during a frown, so fade it out here
        var (left, right) = (Of(Layers.MouthSmileLeft) * (1 - frown), Of(Layers.MouthSmileRight) * (1 - frown));
        var (smile, jaw) = ((left + right) / 2, Of(Layers.JawOpen));
        var (leftLid, rightLid) = (Ramp(Of(Layers.EyeClosedLeft), 0.15f, 0.75f), Ramp(Of(Layers.EyeClosedRight), 0.15f, 0.75f));
        // a wink also moves the mouth, cheeks, brows and head
        var wink = leftLid - rightLid;
        var (winkLeft, winkRight) = (Math.Max(0, wink), Math.Max(0, -wink));

        pose[Dial.Absent] = present;
        pose[Dial.Smile] = Math.Max(float.Lerp(0.5f, smile, present), Math.Abs(wink));
        pose[Dial.Frown] = frown;
        pose[Dial.CheeksUp] = 0.8f * Math.Max(smile, Math.Abs(wink));
        // the model's mouth is half open at rest
        pose[Dial.MouthClosed] = 0.95f * (1 - Ramp(jaw, 0.05f, 0.4f)) * (1 - 0.9f * Math.Abs(wink));
        pose[Dial.MouthOpen] = 0.9f * Ramp(jaw, 0.35f, 1);
        // a one-sided smile pulls the mouth to that side
        pose[Dial.MouthLeft] = Math.Clamp(0.8f * (left - right), 0, 1) + 0.4f * winkRight;
        pose[Dial.MouthRight] = Math.Clamp(0.8f * (right - left), 0, 1) + 0.4f * winkLeft;
        (pose[Dial.LeftLid], pose[Dial.RightLid]) = (leftLid, rightLid);
        pose[Dial.LowerLids] = 0.25f * smile * (1 - Math.Abs(wink));
        pose[Dial.Brows] = 0.5f * Of(Layers.BrowsUp);
        pose[Dial.LeftBrow] = Of(Layers.BrowsUpLeft) - Of(Layers.BrowsDownLeft) + winkRight - 0.2f * winkLeft;
        pose[Dial.RightBrow] = Of(Layers.BrowsUpRight) - Of(Layers.BrowsDownRight) + winkLeft - 0.2f * winkRight;
        pose[Dial.BrowsWorried] = 0.6f * frown - 0.5f * (Of(Layers.BrowsDownLeft) + Of(Layers.BrowsDownRight));
        pose[Dial.Roll] = 6 * wink;
        pose[Dial.FeelersUp] = 0.5f * Of(Layers.BrowsUp) + 0.3f * smile;
        pose[Dial.FeelersDown] = 0.6f * frown;
        (pose[Dial.RightFeelerDown], pose[Dial.LeftFeelerDown]) = (FeelersSwing * feelers.X, -FeelersSwing * feelers.X);
        pose[Dial.FeelersForward] = FeelersSwing * feelers.Z;

        // the screen's right is the world's -x
        var look = Vector3.Transform(Vector3.UnitZ, eyes) / MathF.Sin(float.DegreesToRadians(FurthestLook));
        (pose[Dial.LookX], pose[Dial.LookY]) = (-look.X * present, look.Y * present);

        float Of(Layers layer) => Math.Clamp(weights[layer], 0, 1) * present;
    }
}
