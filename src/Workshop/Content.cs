using System.Reflection;
using System.Runtime.CompilerServices;
using Workshop.Baking;

namespace Workshop;

/// <summary>Finds all recipes in this assembly by reflection.</summary>
public static class Content
{
    /// <summary>All recipes of type T in public static fields and properties, including those in collections.</summary>
    public static IReadOnlyList<T> All<T>() where T : IRecipe =>
    [
        .. typeof(Content).Assembly.GetTypes()
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetMembers(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
            .SelectMany(member => member switch
            {
                FieldInfo field => Recipes<T>(field.FieldType, () => field.GetValue(null)),
                PropertyInfo property => Recipes<T>(property.PropertyType, () => property.GetValue(null)),
                _ => [],
            }),
    ];

    private static IEnumerable<T> Recipes<T>(Type type, Func<object?> value) =>
        type.IsAssignableTo(typeof(T)) ? [(T)value()!]
        : type.IsAssignableTo(typeof(IEnumerable<T>)) ? (IEnumerable<T>)value()!
        : [];

    /// <summary>The "baked" folder at the root of the repository.</summary>
    public static string DefaultFolder([CallerFilePath] string thisFile = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(thisFile)!, "..", "..", "baked"));
}
