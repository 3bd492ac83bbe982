/*
 * Turns object graphs into JSON text with type names and back, going by declared types and an
 * allow-list. Write recurses through values into a reused buffer; Read parses the text and
 * FromNode recurses through the nodes, handing objects to SavedShape.Make and collections to
 * ReadMap or ReadList. Both directions take names from SavedTypes and members from cached shapes,
 * so they stay in step. The buffer and the caches are shared between calls without a lock, so an
 * instance must serve one call at a time. Check walks the declared types without any value and can
 * run before the first save.
 */
using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// A JSON serialiser that preserves types. Every object starts with "$type", and a list is an object with its elements in "$values", so polymorphic lists
/// round-trip.
/// </summary>
public sealed class TypedJson(params IEnumerable<Assembly> assemblies)
{
    /// <summary>
    /// Both names are part of the saved format: changing one makes existing saves unreadable or
    /// loses their types.
    /// </summary>
    private const string TypeMember = "$type";
    private const string ValuesMember = "$values";

    private static readonly JsonWriterOptions Relaxed = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly SavedTypes _types = new(assemblies);
    private readonly Dictionary<Type, SavedShape> _shapes = [];
    private readonly ArrayBufferWriter<byte> _text = new();

    public string Write<T>(T value)
    {
        // Keeps the buffer's capacity, and drops what an earlier call left behind, even one that
        // threw halfway.
        _text.ResetWrittenCount();
        // The writer must be disposed before the text is taken, as that flushes its last bytes
        // into the buffer.
        using (var writer = new Utf8JsonWriter(_text, Relaxed))
            Write(writer, value, typeof(T));
        return Encoding.UTF8.GetString(_text.WrittenSpan);
    }

    /// <summary>
    /// The root has no nullability information, so the text "null" throws even if T is nullable.
    /// </summary>
    public T Read<T>(string text) => (T)FromNode(JsonNode.Parse(text), typeof(T), null)!;

    /// <summary>Throws if this type or any of its members can't be serialised, so that the mistake shows at startup instead of as lost data.</summary>
    public void Check<T>() => Check(typeof(T), []);

    private void Check(Type type, HashSet<Type> seen)
    {
        // Remembering seen types ends the recursion for types that contain themselves, such as a
        // tree node with a list of nodes.
        if (!seen.Add(type) || SavedTypes.IsPlain(type))
            return;
        // Called only for its exception, which it throws for a type without a saved name.
        _types.NameOf(type);
        foreach (var part in type.IsArray ? [type.GetElementType()!] : type.GetGenericArguments())
            Check(part, seen);
        // The contents of a collection or nullable were checked above as its type arguments; its
        // own properties, such as Count, aren't saved.
        if (typeof(IEnumerable).IsAssignableFrom(type) || Nullable.GetUnderlyingType(type) is not null)
            return;
        // A member declared as a base type or interface may hold any saved type assignable to it,
        // so the members of all of them are checked. ShapeOf also throws if a constructor
        // parameter has no matching member.
        foreach (var member in _types.AllFor(type).SelectMany(one => ShapeOf(one).Members))
            Check(member.Type, seen);
    }

    private void Write(Utf8JsonWriter writer, object? value, Type declared)
    {
        if (value is null || SavedTypes.IsPlain(value.GetType()))
        {
            // Enums are written as numbers here, which FromNode expects, so renumbering an enum
            // changes the meaning of existing saves.
            JsonSerializer.Serialize(writer, value);
            return;
        }

        var type = value.GetType();
        writer.WriteStartObject();
        // collections are saved under their declared type, so the concrete class can change
        writer.WriteString(TypeMember, _types.NameOf(value is IEnumerable ? declared : type));
        // Must come before the IEnumerable case, which dictionaries also match. Entries become
        // members beside the type name: a map from "a" to 1 gives
        // {"$type":"Dictionary<string,int>","a":1}.
        if (value is IDictionary map)
        {
            var (_, valueType) = MapTypes(type);
            foreach (DictionaryEntry entry in map)
                WriteMember(KeyText(entry.Key), entry.Value, valueType);
        }
        else if (value is IEnumerable items)
        {
            var elementType = ElementType(type);
            writer.WriteStartArray(ValuesMember);
            foreach (var item in items)
                Write(writer, item, elementType);
            writer.WriteEndArray();
        }
        else
        {
            foreach (var member in ShapeOf(type).Members)
                WriteMember(member.Name, member.Get(value), member.Type);
        }
        writer.WriteEndObject();

        void WriteMember(string name, object? member, Type memberType)
        {
            writer.WritePropertyName(name);
            Write(writer, member, memberType);
        }
    }

    /// <summary>Deserialises a JSON node. Null is accepted only where the declaration is nullable.</summary>
    private object? FromNode(JsonNode? node, Type expected, NullabilityInfo? nullability)
    {
        if (node is null)
            return nullability?.ReadState == NullabilityState.Nullable ? null : throw new InvalidDataException($"Expected a {expected.Name}, but found null");
        // Null is dealt with above, so an int? can be read as an int from here on.
        expected = Nullable.GetUnderlyingType(expected) ?? expected;
        if (expected.IsEnum)
            return Enum.ToObject(expected, (long)node);
        if (SavedTypes.IsPlain(expected))
            return node.Deserialize(expected);

        var members = node.AsObject();
        // Maps are enumerable too, so they are tested first. The last type argument is the value
        // type, whose nullability decides whether an entry may be null. The saved type name isn't
        // consulted for maps and lists; the declaration decides.
        if (IsMap(expected))
            return ReadMap(members, expected, nullability?.GenericTypeArguments.LastOrDefault());
        if (typeof(IEnumerable).IsAssignableFrom(expected))
            return ReadList(members, expected, nullability?.ElementType ?? nullability?.GenericTypeArguments.LastOrDefault());

        var type = _types.Choose((string?)members[TypeMember], expected);
        // An absent member yields default, so Make falls back to its default value. A member that
        // is present but null goes through FromNode, which throws unless the declaration allows
        // null.
        return ShapeOf(type).Make(member => Find(member.Name, out var value) ? (true, FromNode(value, member.Type, member.Nullability)) : default);

        // members are written with a capital letter, but saves may also have them in camel case
        bool Find(string name, out JsonNode? value) =>
            members.TryGetPropertyValue(name, out value) || members.TryGetPropertyValue(JsonNamingPolicy.CamelCase.ConvertName(name), out value);
    }

    private object ReadMap(JsonObject members, Type expected, NullabilityInfo? ofValues)
    {
        var (keyType, valueType) = MapTypes(expected);
        // The result is a Dictionary whatever was declared, so the declared type must be one that
        // a Dictionary can be assigned to.
        var map = (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(keyType, valueType))!;
        foreach (var (key, value) in members)
        {
            if (key != TypeMember)
                map.Add(KeyFrom(key, keyType), FromNode(value, valueType, ofValues));
        }
        return map;
    }

    private object ReadList(JsonObject members, Type expected, NullabilityInfo? ofItems)
    {
        var elementType = ElementType(expected);
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(elementType))!;
        foreach (var item in members[ValuesMember]?.AsArray() ?? throw new InvalidDataException("A list has no elements"))
            list.Add(FromNode(item, elementType, ofItems));

        // A List<T> serves directly for declarations such as IReadOnlyList<T>. Other classes need
        // a constructor that takes the list, as HashSet<T> has, and arrays are copied.
        if (expected.IsInstanceOfType(list))
            return list;
        if (!expected.IsArray)
            return Activator.CreateInstance(expected, list)!;
        var array = Array.CreateInstance(elementType, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    private SavedShape ShapeOf(Type type)
    {
        if (!_shapes.TryGetValue(type, out var shape))
            _shapes[type] = shape = new SavedShape(type);
        return shape;
    }

    /// <summary>
    /// Numbers use the invariant culture, so 1.5 isn't saved as "1,5" on some systems. Enum keys
    /// are written by name, unlike enum values, so renaming a constant breaks saved keys.
    /// </summary>
    private static string KeyText(object key) => key is IFormattable number and not Enum
        ? number.ToString(null, CultureInfo.InvariantCulture)
        : key.ToString()!;

    private static object KeyFrom(string text, Type type) => type.IsEnum
        ? Enum.Parse(type, text)
        : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);

    private static bool IsMap(Type type) => Generic(type, typeof(IReadOnlyDictionary<,>)) is not null;

    private static (Type Key, Type Value) MapTypes(Type type) =>
        Generic(type, typeof(IReadOnlyDictionary<,>))!.GetGenericArguments() is [var key, var value] ? (key, value) : default;

    private static Type ElementType(Type type) => Generic(type, typeof(IEnumerable<>))!.GetGenericArguments()[0];

    /// <summary>
    /// GetInterfaces leaves out the type itself, so it is appended for declarations that are the
    /// interface, such as IEnumerable&lt;int&gt;.
    /// </summary>
    private static Type? Generic(Type type, Type definition) =>
        type.GetInterfaces().Append(type).FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == definition);
}
