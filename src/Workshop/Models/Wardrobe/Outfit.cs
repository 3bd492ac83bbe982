using Nubbix.Game.Vivarok.Customization;
using Workshop.Clay;
using Workshop.Models.Creature;
using Workshop.Pictures;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Wardrobe;

/// <summary>The pet wearing a set of items, for baking pictures.</summary>
public sealed record Outfit(
    SkinPaint Skin, EyePaint Eyes, ModelRecipe? Hat = null, IReadOnlyList<ModelRecipe>? Brows = null, ModelRecipe? Nose = null, ModelRecipe? Chin = null, ModelRecipe? Teeth = null)
{
    /// <summary>The picture of the whole outfit.</summary>
    public PictureRecipe Card(string name) => new($"items/{name}_chest", new Photo(Build, 480) { Turn = default, Margin = 0.03f }.Take);

    public Model Build()
    {
        var pet = Pet.Recipe.Build();
        return pet with
        {
            Parts =
            [
                .. pet.Parts.Where(part => !IsReplaced(part.Name)).Select(Painted),
                .. Put(Hat, "HatAnchor"), .. Put(Nose, "NoseAnchor"), .. Put(Chin, "ChinAnchor"),
                .. Put(Brows?[0], "LeftBrow"), .. Put(Brows?[1], "RightBrow"), .. Put(Teeth, "TopJaw"),
            ],
        };

        bool IsReplaced(string part) => part.EndsWith("Brow", StringComparison.Ordinal) ? Brows is not null : part == "TopJaw" && Teeth is not null;

        IEnumerable<Part> Put(ModelRecipe? thing, string place)
        {
            var at = pet.Parts.FirstOrDefault(part => part.Name == place)?.Pivot ?? pet.Anchors.First(anchor => anchor.Name == place).Place;
            return thing?.Build().Parts.Select(part => part.Place(at) with { Name = $"{place} {part.Name}" }) ?? [];
        }
    }

    private Part Painted(Part part) =>
        part.IsMasked ? part with { Paint = Paint.Skin(Skin) }
        : part.Name.EndsWith("Iris", StringComparison.Ordinal) ? part with { Paint = Paint.Iris(Eyes, part.Pivot) }
        : part.Name.EndsWith("Brow", StringComparison.Ordinal) ? part.Reshape(brow => brow.Paint((_, _) => Colour(Convert.ToUInt32(Skin.Brows, 16))))
        : part;
}
