/*
 * Turns a type into a reusable plan for making and filling its objects. The private constructor
 * picks a constructor, compiles a call to it and lists the marked members; For keeps the result
 * per type. Make gathers the constructor's values, creates the object and fills its members, in
 * that order, so a constructor can't yet see injected members. Values come from the given
 * arguments first and from the container second.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Engine;

/// <summary>How objects of one type are made and filled: compiled once, used by every container.</summary>
internal sealed class Recipe
{
    private static readonly ConcurrentDictionary<Type, Recipe> Known = new();

    private readonly Type _type;
    private readonly Need[] _parameters;
    private readonly Func<object?[], object> _construct;
    private readonly (Need Need, Action<object, object> Set)[] _members;

    private Recipe(Type type)
    {
        _type = type;
        var constructor = type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .OrderByDescending(c => c.IsPublic).ThenByDescending(c => c.GetParameters().Length).FirstOrDefault();
        _parameters = constructor?.GetParameters().Select(Need.Of).ToArray() ?? [];
        _construct = type.IsAbstract || constructor is null ? _ => throw new InvalidOperationException($"{type.Name} can't be made") : Compile(constructor);
        _members = MembersOf(type).ToArray();
    }

    /// <summary>
    /// If two threads ask for a new type at once, both may build a recipe, but one is stored and
    /// both receive it.
    /// </summary>
    public static Recipe For(Type type) => Known.GetOrAdd(type, t => new Recipe(t));

    public object Make(Container container, object[] given)
    {
        var values = new object?[_parameters.Length];
        // Stays null without arguments. Given's loop then has no rounds, so it doesn't touch the
        // array.
        var used = given.Length == 0 ? null : new bool[given.Length];
        for (var i = 0; i < values.Length; i++)
            values[i] = Given(_parameters[i].Type, given, used) ?? _parameters[i].From(container, _type);

        var made = _construct(values);
        // Passes the flags on, so that members can take just those arguments that the constructor
        // left. Any still unused after this are ignored.
        Fill(container, made, given, used);
        return made;
    }

    public void Fill(Container container, object target) => Fill(container, target, [], null);

    private void Fill(Container container, object target, object[] given, bool[]? used)
    {
        foreach (var (need, set) in _members)
        {
            if ((Given(need.Type, given, used) ?? need.From(container, _type)) is { } value)
                set(target, value);
        }
    }

    private static object? Given(Type type, object[] given, bool[]? used)
    {
        for (var i = 0; i < given.Length; i++)
        {
            // The test accepts derived types and implementations, so a parameter of type object
            // takes whichever unused argument comes first.
            if (used![i] || !type.IsInstanceOfType(given[i]))
                continue;
            used[i] = true;
            return given[i];
        }
        return null;
    }

    private static Func<object?[], object> Compile(ConstructorInfo constructor)
    {
        // Builds the equivalent of values => (object)new T((A)values[0], (B)values[1]). The casts
        // unbox value types, and the array must follow the parameter order.
        var values = Expression.Parameter(typeof(object?[]));
        var arguments = constructor.GetParameters()
            .Select((p, i) => Expression.Convert(Expression.ArrayIndex(values, Expression.Constant(i)), p.ParameterType));
        return Expression.Lambda<Func<object?[], object>>(Expression.Convert(Expression.New(constructor, arguments), typeof(object)), values).Compile();
    }

    /// <summary>Marked fields and properties, inherited private ones included, the base class's first.</summary>
    private static IEnumerable<(Need, Action<object, object>)> MembersOf(Type type)
    {
        // Reflection on a derived type doesn't return private fields of its bases, hence the
        // recursion. DeclaredOnly keeps inherited members from being listed again at a lower
        // level.
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        if (type.BaseType is { } parent && parent != typeof(object))
        {
            foreach (var member in MembersOf(parent))
                yield return member;
        }
        // SetValue can also write readonly instance fields, so a marked field may be readonly.
        foreach (var field in type.GetFields(own))
        {
            if (field.GetCustomAttribute<InjectAttribute>() is { } mark)
                yield return (new Need(field.FieldType, mark.Id, mark.Optional, null), field.SetValue);
        }
        foreach (var property in type.GetProperties(own))
        {
            if (property.GetCustomAttribute<InjectAttribute>() is { } mark)
                yield return (new Need(property.PropertyType, mark.Id, mark.Optional, null), property.SetValue);
        }
    }

    private readonly record struct Need(Type Type, string? Id, bool IsOptional, object? Default)
    {
        public static Need Of(ParameterInfo parameter)
        {
            var mark = parameter.GetCustomAttribute<InjectAttribute>();
            var fallback = parameter.HasDefaultValue ? parameter.DefaultValue : null;
            // DefaultValue is null for a struct parameter declared with "= default", so a zeroed
            // instance is made for the cast in the compiled call.
            if (fallback is null && parameter.ParameterType.IsValueType)
                fallback = Activator.CreateInstance(parameter.ParameterType);
            return new(parameter.ParameterType, mark?.Id, parameter.HasDefaultValue || mark?.Optional == true, fallback);
        }

        /// <summary>
        /// A read-only list counts as found even when nothing is bound, since the container returns
        /// an empty list for it, so Default isn't used then.
        /// </summary>
        public object? From(Container container, Type consumer) =>
            IsOptional ? container.TryResolve(Type, Id) ?? Default : container.Resolve(Type, Id, consumer);
    }
}
