using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Workshop.Clay;
using Workshop.Models.Wardrobe;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Pictures;

/// <summary>Pictures of the wearable items, named after the item id, such as "items/owl_hat".</summary>
public static class ItemPhotos
{
    private static readonly SkinPaint[] Paints =
        [SkinPaint.Blue, SkinPaint.Strawberry, SkinPaint.Mint, SkinPaint.Sailor, SkinPaint.Pyjamas, SkinPaint.Melon, SkinPaint.Iced, SkinPaint.Night];

    public static IEnumerable<PictureRecipe> Things =>
        from kind in new[] { (Folder: "hats", Name: "hat"), (Folder: "noses", Name: "nose"), (Folder: "chins", Name: "chin") }
        from model in Models(kind.Folder)
        select Take($"{NameOf(model)}_{kind.Name}", model.Build);

    /// <summary>Both brows of a pair in one picture.</summary>
    public static IEnumerable<PictureRecipe> Brows => Models("brows").Chunk(2).Select(pair => Take($"{NameOf(pair[0]).Replace("-left", "", StringComparison.Ordinal)}_brows",
        () => new Model([.. pair[0].Build().Parts.Select(part => part.Place(At(0.5f, 0, 0))), .. pair[1].Build().Parts.Select(part => part.Place(At(-0.5f, 0, 0)))])));

    /// <summary>Teeth, with a gum added to hide their tops.</summary>
    public static IEnumerable<PictureRecipe> Teeth => Models("teeth").Select(teeth => Take($"{NameOf(teeth)}_teeth", () =>
    {
        var mouth = Block(At(0, -0.87f, 0), At(2, 1, 2), 0.02f, White);
        var gum = new Part("Gum", 0.035f, Capsule(At(-0.42f, 0.14f, -0.02f), At(0.42f, 0.14f, -0.02f), 0.12f, Colour(0xF0708A))) { Gloss = 0.6f };
        return new Model([.. teeth.Build().Parts.Select(part => part.Reshape(tooth => tooth.Within(0.01f, mouth))), gum]);
    }));

    public static IEnumerable<PictureRecipe> Skins => Paints.Select(skin => Take($"body_{skin.Name}", new Outfit(skin, EyePaint.Plum).Build, isFromFront: true));

    /// <summary>
    /// One picture of a paw for each of the pet's skins, to be drawn on the edge of a panel. The paw is modelled at its position on the pet, so that the skin
    /// pattern matches.
    /// </summary>
    public static IEnumerable<PictureRecipe> Paws => Paints.Select(skin => new PictureRecipe($"items/body_{skin.Name}-paw", new Photo(() =>
    {
        var paw = Ball(At(3.06f, 1.4f, 0), At(0.62f, 0.5f, 0.45f), new Vector4(0, 0, 0, 1));
        return new Model(new Part("Paw", 0.04f, paw) { Gloss = 0.4f, Paint = Paint.Skin(skin) }) { OcclusionReach = 0.3f };
    }, 176) { Margin = 0.03f }.Take));

    /// <summary>Each pair of eyes, without the rest of the pet.</summary>
    public static IEnumerable<PictureRecipe> Eyes =>
        new[] { EyePaint.Plum, EyePaint.Honey, EyePaint.Daisy, EyePaint.Star, EyePaint.Moon, EyePaint.Doughnut, EyePaint.Porthole, EyePaint.Galaxy }
            .Select(eyes => Take($"{eyes.Name}_eyes", () => new Model([.. new Outfit(SkinPaint.Blue, eyes).Build().Parts.Where(IsEye)]), isFromFront: true));

    private static bool IsEye(Part part) => part.Name is "LeftEye" or "RightEye" or "LeftIris" or "RightIris";

    private static IEnumerable<ModelRecipe> Models(string folder) => Content.All<ModelRecipe>().Where(model => model.Name.StartsWith($"wardrobe/{folder}/", StringComparison.Ordinal));

    private static string NameOf(ModelRecipe model) => model.Name.Split('/')[^1];

    private static PictureRecipe Take(string item, Func<Model> build, bool isFromFront = false) =>
        new($"items/{item}", new Photo(build, 320) { Turn = isFromFront ? default : new(-10, 14, 0), Margin = 0.04f }.Take);
}
