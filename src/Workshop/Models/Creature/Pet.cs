using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Creature;

/// <summary>
/// The pet's model. It stands on y = 0, faces +Z and is about 6.3 units high. Its anchors are named points on the skin: some attach worn items ("HatAnchor"),
/// others mark where a feature is ("CheekLeft").
/// </summary>
public static class Pet
{
    public static readonly ModelRecipe Recipe = new("pet", () => new Model(
    [
        new Part("Body", new Lump(Body.Shape, 0.143f) { Warp = Body.FinerAtMouth }) { Gloss = 0.35f, IsMasked = true, Poses = Poses.All },
        .. Face.Parts,
    ])
    {
        OcclusionReach = 2,
        Anchors =
        [
            ("HatAnchor", At(0, 5.38f, 0)),
            ("NoseAnchor", Body.Front(0, 3.45f)), // between the eyes, where the skin does not follow the lips
            ("ChinAnchor", Body.Front(0, 1.8f)),
            ("ForeheadCenter", Body.Front(0, 4.5f)),
            ("ForeheadLeft", Body.Front(1.1f, 4.65f)),
            ("ForeheadRight", Body.Front(-1.1f, 4.65f)),
            ("Nose", Body.Front(0, 3.1f)),
            ("CheekLeft", Body.Front(1.75f, 2.72f)),
            ("CheekRight", Body.Front(-1.75f, 2.72f)),
            ("Mouth", Body.Front(0, 2.44f)),
            ("ChinCenter", Body.Front(0, 1.7f)),
            ("ChinLeft", Body.Front(1.15f, 1.85f)),
            ("ChinRight", Body.Front(-1.15f, 1.85f)),
        ],
    });
}
