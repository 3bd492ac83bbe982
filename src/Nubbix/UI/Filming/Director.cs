using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.UI.Filming;

/// <summary>The animated pet in a director's chair, shown while the player's recording is turned into a video file.</summary>
internal static class Director
{
    private static readonly AnimationClip<Dial> Directing = new("Directing", 2.4f, (pose, t) =>
    {
        var beat = MathF.Sin(t / 1.2f * MathF.Tau);
        pose[Dial.Smile] = 1;
        pose[Dial.MouthOpen] = 0.45f + 0.1f * beat;
        pose[Dial.CheeksUp] = 0.6f;
        pose[Dial.RightArmUp] = 0.9f;
        pose[Dial.Brows] = 0.7f;
        pose[Dial.FeelersUp] = 0.2f + 0.2f * beat;
        pose[Dial.LookX] = 0.4f * MathF.Sin(t / 2.4f * MathF.Tau);
        pose[Dial.LookY] = -0.7f;
        pose[Dial.Absent] = 1;
    }) { Loops = true };

    public static RectNode Template(ICustomizationProfileProvider clothes, Clapper clapper) => new Tableau(new Vector2(720, 860),
        new Node("Pet", new StagePet(Directing, clothes)) { Position = new Vector3(0, 2, 0) },
        new Node("Chair", new Prop("props/chair")),
        new Node("Clapper", clapper) { Position = new Vector3(0, -0.6f, 3.4f), Angles = new Vector3(0, -12, 0), Scale = new Vector3(0.95f) },
        new Node("Megaphone", new Prop("props/megaphone")) { Position = new Vector3(3.5f, 6.2f, 1.6f), Angles = new Vector3(0, 0, -22), Scale = new Vector3(0.85f) })
    {
        Middle = new Vector2(-0.1f, 4.8f), Span = 12.4f, PixelsPerUnit = 1, FrameInterval = 4,
    }.Template();
}
