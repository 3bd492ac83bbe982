using System.Runtime.CompilerServices;
using Workshop.Baking;
using Workshop.Models;
using Workshop.Pictures;
using Workshop.Sounds;

namespace Workshop;

/// <summary>Everything that the workshop can make.</summary>
public static class Content
{
    public static IReadOnlyList<IRecipe> Recipes { get; } = [.. ModelRecipes.All, .. PictureRecipes.All, .. SoundRecipes.All];

    /// <summary>"baked" at the root of the repository.</summary>
    public static string DefaultFolder([CallerFilePath] string thisFile = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(thisFile)!, "..", "..", "baked"));
}
