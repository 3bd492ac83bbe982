using System.Reflection;
using System.Runtime.CompilerServices;
using Workshop.Baking;

namespace Workshop;

/// <summary>Everything that the workshop can make. Recipes are found by themselves, wherever their file lies.</summary>
public static class Content
{
    /// <summary>All recipes of a kind: whatever a public static field or property holds, one by one or several together.</summary>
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

    /// <summary>"baked" at the root of the repository.</summary>
    public static string DefaultFolder([CallerFilePath] string thisFile = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(thisFile)!, "..", "..", "baked"));
}
