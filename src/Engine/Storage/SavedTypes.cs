using System.Reflection;

namespace Engine;

/// <summary>The allow-list of types that saved JSON may name. No other type can be instantiated from a save.</summary>
internal sealed class SavedTypes
{
    private static readonly Dictionary<Type, string> Plain = new()
    {
        [typeof(bool)] = "bool", [typeof(int)] = "int", [typeof(long)] = "long", [typeof(float)] = "float", [typeof(double)] = "double",
        [typeof(string)] = "string", [typeof(DateTime)] = "DateTime", [typeof(DateTimeOffset)] = "DateTimeOffset", [typeof(TimeSpan)] = "TimeSpan",
    };

    private readonly Dictionary<string, Type> _types = [];
    private readonly Dictionary<Type, string> _names = [];

    /// <summary>Cached names of generic types such as lists, so that they aren't rebuilt on every save.</summary>
    private readonly Dictionary<Type, string> _composed = [];

    public SavedTypes(IEnumerable<Assembly> assemblies)
    {
        foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()))
        {
            if (type.GetCustomAttribute<SavedAttribute>() is not { } mark)
                continue;
            if (!_types.TryAdd(mark.Name, type))
                throw new InvalidOperationException($"{type.Name} and {_types[mark.Name].Name} are both saved as \"{mark.Name}\"");
            _names[type] = mark.Name;
        }
    }

    public static bool IsPlain(Type type) => Plain.ContainsKey(type) || type.IsEnum;

    /// <summary>Returns all saved types that are assignable to the expected type.</summary>
    public IEnumerable<Type> AllFor(Type expected) => expected.IsGenericType ? [expected] : _names.Keys.Where(expected.IsAssignableFrom);

    public string NameOf(Type type)
    {
        if (Plain.TryGetValue(type, out var plain))
            return plain;
        if (type.IsEnum)
            return type.Name;
        if (Nullable.GetUnderlyingType(type) is { } value)
            return NameOf(value);
        if (type.IsArray)
            return $"List<{NameOf(type.GetElementType()!)}>";
        if (!type.IsGenericType)
            return _names.GetValueOrDefault(type) ?? (type.IsInterface || type.IsAbstract ? type.Name : throw Unknown(type));
        if (!_composed.TryGetValue(type, out var composed))
            _composed[type] = composed = Compose(type);
        return composed;
    }

    private string Compose(Type type)
    {
        var definition = type.GetGenericTypeDefinition();
        var name = _names.GetValueOrDefault(definition) ?? (definition.Namespace == "System.Collections.Generic" ? definition.Name.Split('`')[0] : throw Unknown(type));
        return $"{name}<{string.Join(',', type.GetGenericArguments().Select(NameOf))}>";
    }

    /// <summary>Resolves a saved type name. Throws unless the type is allowed and assignable to the expected type.</summary>
    public Type Choose(string? name, Type expected)
    {
        if (!expected.IsAbstract && (name is null || name == NameOf(expected)))
            return expected;
        return name is not null && _types.TryGetValue(name, out var type) && expected.IsAssignableFrom(type)
            ? type
            : throw new InvalidDataException($"\"{name}\" is not a saved type assignable to {expected.Name}");
    }

    private static InvalidOperationException Unknown(Type type) => new($"{type.Name} can't be saved: it has no [Saved] name");
}
