/*
 * Reflects over a type once to find its public members and a constructor, and then rebuilds
 * objects from values that a caller looks up by member. The SavedShape constructor settles the
 * plan: MembersOf lists candidates, and Fits ties constructor parameters to them. Members is what
 * a writer saves, while Make asks its callback for the same members when loading, so both sides
 * agree on the names. Nothing changes after construction, so a shape can be cached.
 */
using System.Reflection;

namespace Engine;

/// <summary>
/// Set is null for a member without a public setter and for a readonly field; such a value can only
/// come back through the constructor.
/// </summary>
internal sealed record SavedMember(string Name, Type Type, Func<object, object?> Get, Action<object, object?>? Set, NullabilityInfo Nullability);

/// <summary>Describes which members of a type are saved, and how to construct an object from them.</summary>
internal sealed class SavedShape
{
    private readonly Type _type;
    private readonly ConstructorInfo? _constructor;
    /// <summary>
    /// In the constructor's parameter order, as Make passes entry i as argument i.
    /// </summary>
    private readonly SavedMember[] _parameters;
    private readonly SavedMember[] _others;

    public SavedShape(Type type)
    {
        _type = type;
        var members = MembersOf(type).ToList();
        // The longest public constructor wins. It is null for a struct that declares none, and
        // Make then uses Activator.
        _constructor = type.GetConstructors().Where(c => !IsCopying(c, type)).MaxBy(c => c.GetParameters().Length);
        _parameters = [.. _constructor?.GetParameters().Select(parameter => members.Find(member => Fits(member, parameter))
            ?? throw new InvalidOperationException($"{type.Name} can't be saved: it has no member for its constructor's \"{parameter.Name}\"")) ?? []];
        _others = [.. members.Where(member => member.Set is not null && !_parameters.Contains(member))];
    }

    public IEnumerable<SavedMember> Members => _parameters.Concat(_others);

    /// <summary>Constructs an object. Missing members keep their defaults; a missing constructor parameter without a default throws.</summary>
    public object Make(Func<SavedMember, (bool IsThere, object? Value)> read)
    {
        var arguments = new object?[_parameters.Length];
        for (var i = 0; i < arguments.Length; i++)
            arguments[i] = read(_parameters[i]) is (true, var value) ? value : DefaultOf(_constructor!.GetParameters()[i]);

        // Without wrapping, callers catch the constructor's own exception instead of a
        // TargetInvocationException. A struct is boxed here, so the setters below change the box
        // that is returned.
        var made = _constructor is null ? Activator.CreateInstance(_type)! : _constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
        foreach (var member in _others)
        {
            if (read(member) is (true, var value))
                member.Set!(made, value);
        }
        return made;
    }

    /// <summary>
    /// The value is read as the member's type and passed to the parameter, so a List&lt;int&gt;
    /// member fits an IEnumerable&lt;int&gt; parameter, but not the reverse.
    /// </summary>
    private static bool Fits(SavedMember member, ParameterInfo parameter) =>
        string.Equals(member.Name, parameter.Name, StringComparison.OrdinalIgnoreCase) && parameter.ParameterType.IsAssignableFrom(member.Type);

    private static bool IsCopying(ConstructorInfo constructor, Type type) => constructor.GetParameters() is [var only] && only.ParameterType == type;

    private static object? DefaultOf(ParameterInfo parameter) =>
        parameter.HasDefaultValue ? parameter.DefaultValue : throw new InvalidDataException($"There is no {parameter.Name}");

    private static IEnumerable<SavedMember> MembersOf(Type type)
    {
        var nullability = new NullabilityInfoContext();
        const BindingFlags open = BindingFlags.Instance | BindingFlags.Public;
        // Indexers are left out because GetValue would need an index.
        foreach (var property in type.GetProperties(open).Where(p => p.CanRead && p.GetIndexParameters().Length == 0))
            yield return new(property.Name, property.PropertyType, property.GetValue, property.SetMethod?.IsPublic == true ? property.SetValue : null, nullability.Create(property));
        foreach (var field in type.GetFields(open))
            yield return new(field.Name, field.FieldType, field.GetValue, field.IsInitOnly ? null : field.SetValue, nullability.Create(field));
    }
}
