using Workshop.Clay;
using Workshop.Models;
using Workshop.Pictures.Kit;

namespace Workshop.Pictures;

/// <summary>Photographs of models for lists and shelves. "NAME-shadow" lies below "NAME" in the same frame.</summary>
public static class Photos
{
    public static IEnumerable<PictureRecipe> All => Content.All<ModelRecipe>().Where(m => m.Name.StartsWith("foods/", StringComparison.Ordinal)).SelectMany(OnTheShelf);

    private static IEnumerable<PictureRecipe> OnTheShelf(ModelRecipe model)
    {
        var photo = new Photo(model.Build, 320) { Turn = new(-14, 24, 0), Margin = 0.1f, Ground = 0.86f };
        yield return new PictureRecipe(model.Name, photo.Take);
        yield return new PictureRecipe($"{model.Name}-shadow", photo.TakeShadow);
    }
}
