/*
 * Builds objects whose constructor parameters and marked members come from a list of given
 * arguments or, failing that, from a container. For returns the cached plan of a type, which the
 * private constructor draws up by reflection. Make resolves the parameters, runs the compiled
 * constructor and then fills the members, while Fill alone serves objects that already exist. One
 * array of used flags passes through both steps of Make, so an argument goes to a single taker.
 * The plan keeps no container, so different containers can share it.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Engine;

/// <summary>Constructs and injects objects of one type. The reflection work is done once and cached for all containers.</summary>
internal sealed class Injector
{
    private static readonly ConcurrentDictionary<Type, Injector> Cache = new();

    private readonly Type _type;
    private readonly Dependency[] _parameters;
    private readonly Func<object?[], object> _construct;
    private readonly (Dependency Dependency, Action<object, object> Set)[] _members;

    private Injector(Type type)
    {
        _type = type;
        // True sorts before false in descending order, so a public constructor with one parameter
        // beats a private one with three. Among equally visible ones, the longest wins.
        var constructor = type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .OrderByDescending(c => c.IsPublic).ThenByDescending(c => c.GetParameters().Length).FirstOrDefault();
        _parameters = constructor?.GetParameters().Select(Dependency.Of).ToArray() ?? [];
        // The exception is left to the delegate, so For still succeeds for an abstract type and
        // the failure comes when Make calls it.
        _construct = type.IsAbstract || constructor is null ? _ => throw new InvalidOperationException($"{type.Name} can't be constructed") : Compile(constructor);
        _members = MembersOf(type).ToArray();
    }

    public static Injector For(Type type) => Cache.GetOrAdd(type, t => new Injector(t));

    public object Make(Container container, object[] given)
    {
        var values = new object?[_parameters.Length];
        var used = given.Length == 0 ? null : new bool[given.Length];
        for (var i = 0; i < values.Length; i++)
            values[i] = Given(_parameters[i].Type, given, used) ?? _parameters[i].From(container, _type);

        var made = _construct(values);
        Fill(container, made, given, used);
        // This has to follow Fill, because a member may take an argument that the constructor left
        // over.
        if (used is not null && Array.IndexOf(used, false) is >= 0 and var spare)
            throw new InvalidOperationException($"{_type.Name} takes no {given[spare].GetType().Name}");
        return made;
    }

    public void Fill(Container container, object target) => Fill(container, target, [], null);

    private void Fill(Container container, object target, object[] given, bool[]? used)
    {
        foreach (var (dependency, set) in _members)
        {
            // A given argument wins, and the container isn't asked then. An optional member for
            // which nothing is found isn't set, so it keeps the value of its initializer.
            if ((Given(dependency.Type, given, used) ?? dependency.From(container, _type)) is { } value)
                set(target, value);
        }
    }

    private static object? Given(Type type, object[] given, bool[]? used)
    {
        // Takes the first unused argument that fits, so order matters among arguments of the same
        // type: given 3 and 7, the first int parameter gets 3 and the second 7.
        for (var i = 0; i < given.Length; i++)
        {
            if (used![i] || !type.IsInstanceOfType(given[i]))
                continue;
            used[i] = true;
            return given[i];
        }
        return null;
    }

    private static Func<object?[], object> Compile(ConstructorInfo constructor)
    {
        var values = Expression.Parameter(typeof(object?[]));
        var arguments = constructor.GetParameters()
            .Select((p, i) => Expression.Convert(Expression.ArrayIndex(values, Expression.Constant(i)), p.ParameterType));
        return Expression.Lambda<Func<object?[], object>>(Expression.Convert(Expression.New(constructor, arguments), typeof(object)), values).Compile();
    }

    /// <summary>Lists the [Inject] fields and properties, including inherited private ones, base class first.</summary>
    private static IEnumerable<(Dependency, Action<object, object>)> MembersOf(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        if (type.BaseType is { } parent && parent != typeof(object))
        {
            foreach (var member in MembersOf(parent))
                yield return member;
        }
        foreach (var field in type.GetFields(own))
        {
            if (field.GetCustomAttribute<InjectAttribute>() is { } mark)
                yield return (new Dependency(field.FieldType, mark.Id, mark.Optional, null), field.SetValue);
        }
        foreach (var property in type.GetProperties(own))
        {
            if (property.GetCustomAttribute<InjectAttribute>() is { } mark)
                yield return (new Dependency(property.PropertyType, mark.Id, mark.Optional, null), property.SetValue);
        }
    }

    private readonly record struct Dependency(Type Type, string? Id, bool IsOptional, object? Default)
    {
        public static Dependency Of(ParameterInfo parameter)
        {
            var mark = parameter.GetCustomAttribute<InjectAttribute>();
            var fallback = parameter.HasDefaultValue ? parameter.DefaultValue : null;
            // Null can't be unboxed to a plain value type, so an optional struct parameter falls
            // back to its zeroed value.
            if (fallback is null && parameter.ParameterType.IsValueType)
                fallback = Activator.CreateInstance(parameter.ParameterType);
            return new(parameter.ParameterType, mark?.Id, parameter.HasDefaultValue || mark?.Optional == true, fallback);
        }

        /// <summary>
        /// An optional parameter declared as "int count = 3" gets 3 if neither the container nor
        /// its ancestors bind an int. A required one makes Resolve throw, with the consumer's name
        /// in the message.
        /// </summary>
        public object? From(Container container, Type consumer) =>
            IsOptional ? container.TryResolve(Type, Id) ?? Default : container.Resolve(Type, Id, consumer);
    }
}
