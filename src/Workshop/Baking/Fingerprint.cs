using System.Collections;
using System.Reflection;
using System.Security.Cryptography;

namespace Workshop.Baking;

/// <summary>
/// A hash of a recipe's values, its code, and everything that code uses in turn. Recipes therefore need not declare dependencies, and a change in shared code
/// rebakes only the recipes that use it.
/// </summary>
public sealed class Fingerprint
{
    private readonly BinaryWriter _text = new(new MemoryStream());
    private readonly Queue<MethodBase> _methods = new();

    // compiler-generated names change when a member is added to the source, so the hash identifies members by the order in which it reaches them
    private readonly Dictionary<MemberInfo, int> _members = [];
    private readonly Dictionary<object, int> _objects = new(ReferenceEqualityComparer.Instance);

    private Fingerprint(IRecipe recipe)
    {
        WriteDelegate(recipe.Bake);
        while (_methods.TryDequeue(out var method))
        {
            var code = MethodCode.Of(method);
            _text.Write(code.Text);
            foreach (var member in code.Mentions)
                WriteMember(member);
        }
    }

    public static string Of(IRecipe recipe)
    {
        var stream = new Fingerprint(recipe)._text.BaseStream;
        stream.Position = 0;
        return Convert.ToHexString(SHA256.HashData(stream));
    }

    private void WriteMember(MemberInfo member)
    {
        if (!MethodCode.IsOwn(member))
        {
            _text.Write($"{member.DeclaringType} {member} {member.Module.ModuleVersionId}");
            return;
        }
        var isKnown = !_members.TryAdd(member, _members.Count);
        _text.Write(_members[member]);
        if (isKnown)
            return;

        if (member.DeclaringType is { } owner)
            WriteMember(owner);
        switch (member)
        {
            case MethodBase method:
                _methods.Enqueue(method);
                break;
            case FieldInfo { IsStatic: true } field:
                WriteStatic(field);
                break;
            case Type { IsEnum: true } type:
                _text.Write(string.Join(' ', Enum.GetNames(type).Zip(Enum.GetValuesAsUnderlyingType(type).Cast<object>())));
                break;
            case Type type:
                // include all virtual methods: they can be called without a direct reference, through interfaces and iterators
                foreach (var method in type.GetMethods(BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Where(m => m.IsVirtual))
                    WriteMember(method);
                break;
        }
    }

    private void WriteStatic(FieldInfo field)
    {
        if (field.Attributes.HasFlag(FieldAttributes.HasFieldRVA))
            _text.Write(field.Name); // the name is enough: the compiler names array initializer data after a hash of its content
        else if (field.IsInitOnly)
            WriteValue(field.GetValue(null));
        else if (field.DeclaringType!.TypeInitializer is { } start)
            WriteMember(start);
    }

    private void WriteDelegate(Delegate code)
    {
        WriteMember(code.Method);
        WriteValue(code.Target);
    }

    private void WriteValue(object? value)
    {
        if (value is null or string || value.GetType().IsPrimitive)
        {
            _text.Write($"{value}");
            return;
        }
        if (!value.GetType().IsValueType)
        {
            var isKnown = !_objects.TryAdd(value, _objects.Count);
            _text.Write(_objects[value]);
            if (isKnown)
                return;
        }
        switch (value)
        {
            case Delegate code:
                WriteDelegate(code);
                break;
            case MemberInfo member:
                WriteMember(member);
                break;
            case IEnumerable items:
                foreach (var item in items)
                    WriteValue(item);
                break;
            default:
                WriteFields(value);
                break;
        }
    }

    private void WriteFields(object value)
    {
        for (var type = value.GetType(); type is not null; type = type.BaseType)
        {
            WriteMember(type);
            foreach (var field in type.GetFields(BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                WriteValue(field.GetValue(value));
        }
    }
}
