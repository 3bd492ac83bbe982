using SkiaSharp;
using Workshop.Clay;
using Workshop.Models.Foods;
using Workshop.Models.Garden;
using Workshop.Pictures.Kit;

namespace Workshop.Pictures;

/// <summary>Pictures of models for lists and shelves. The shadow of a food, soap or jelly is a picture of its own: "NAME-shadow", drawn under "NAME".</summary>
public static class Photos
{
    /// <summary>The alpha (0 to 255) of the jelly drawn over a food, and of its light, which brightens what is below it.</summary>
    private const byte JellyOpacity = 90, JellyLight = 70;

    public static IEnumerable<PictureRecipe> All =>
    [
        .. Content.All<ModelRecipe>().Where(m => m.Name.Split('/')[0] is "foods" or "soaps").SelectMany(model => OnTheShelf(model.Name, Shot(model).Take, Shot(model))),
        .. new[] { GardenTools.Seeds, GardenTools.Fertilizer, GardenTools.Can, GardenTools.Shovel }.Select(tool => new PictureRecipe(tool.Name, Shot(tool).Take)),
        .. Jelly.All.SelectMany(jelly => OnTheShelf(jelly.Name.Replace("jellies", "substances"), () => InJelly(jelly), Shot(jelly))),
    ];

    private static IEnumerable<PictureRecipe> OnTheShelf(string name, Func<SKImage> take, Photo photo) =>
        [new PictureRecipe(name, take), new PictureRecipe($"{name}-shadow", photo.TakeShadow)];

    private static Photo Shot(ModelRecipe model) => new(model.Build, 320) { Turn = new(-14, 24, 0), Margin = 0.1f, Ground = 0.86f };

    private static SKImage InJelly(ModelRecipe jelly)
    {
        var skin = jelly.Build().Meshes()[0].Positions;
        var frame = new Box(skin.Aggregate(System.Numerics.Vector3.Min), skin.Aggregate(System.Numerics.Vector3.Max));
        var food = Content.All<ModelRecipe>().Single(model => model.Name == jelly.Name.Replace("jellies", "foods"));
        using var inside = (Shot(food) with { Frame = frame }).Take();
        using var outside = (Shot(jelly) with { Frame = frame }).Take();
        return Picture.Paint(inside.Width, inside.Height, canvas =>
        {
            using var clear = new SKPaint { Color = SKColors.White.WithAlpha(JellyOpacity) };
            using var light = new SKPaint { Color = SKColors.White.WithAlpha(JellyLight), BlendMode = SKBlendMode.Screen };
            canvas.DrawImage(inside, 0, 0, SKSamplingOptions.Default);
            canvas.DrawImage(outside, 0, 0, SKSamplingOptions.Default, clear);
            canvas.DrawImage(outside, 0, 0, SKSamplingOptions.Default, light);
        });
    }
}
