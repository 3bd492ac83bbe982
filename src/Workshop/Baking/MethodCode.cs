using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Security.Cryptography;

namespace Workshop.Baking;

/// <summary>A method's IL as hashable text. References to members of our own code go into <see cref="Mentions"/>, in order, instead of being named in the text.</summary>
internal sealed class MethodCode
{
    private static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes).GetFields().Select(f => (OpCode)f.GetValue(null)!).ToDictionary(code => code.Value);
    private static readonly ConcurrentDictionary<MethodBase, MethodCode> Known = new();
    private static readonly ConcurrentDictionary<Assembly, bool> Own = new();

    private readonly MethodBase _method;
    private readonly List<MemberInfo> _mentions = [];
    private readonly MemoryStream _text = new();

    private MethodCode(MethodBase method)
    {
        _method = method;
        if (method.GetMethodBody() is not { } body)
            return;
        using var writer = new BinaryWriter(_text);
        foreach (var clause in body.ExceptionHandlingClauses)
            writer.Write(clause.ToString());
        Read(body.GetILAsByteArray(), writer);
    }

    public byte[] Text => _text.ToArray();
    public IReadOnlyList<MemberInfo> Mentions => _mentions;

    public static MethodCode Of(MethodBase method) => Known.GetOrAdd(method, m => new MethodCode(m));

    /// <summary>Whether a member is our own code: in this assembly, or in an assembly that references this one. Other members are hashed by name and module version only.</summary>
    public static bool IsOwn(MemberInfo member) => Own.GetOrAdd(member.Module.Assembly, assembly =>
        assembly == typeof(MethodCode).Assembly || assembly.GetReferencedAssemblies().Any(name => name.Name == typeof(MethodCode).Assembly.GetName().Name));

    private void Read(ReadOnlySpan<byte> code, BinaryWriter writer)
    {
        while (code.Length > 0)
        {
            var isLong = code[0] == 0xFE;
            var operation = Codes[isLong ? (short)(0xFE00 | code[1]) : code[0]];
            writer.Write(operation.Value);
            code = code[operation.Size..];

            var size = operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code),
                _ => 4,
            };
            switch (operation.OperandType)
            {
                case OperandType.InlineString:
                    WriteText(_method.Module.ResolveString(BitConverter.ToInt32(code)), writer);
                    break;
                case OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType:
                    Mention(Member(BitConverter.ToInt32(code)), writer);
                    break;
                default:
                    writer.Write(code[..size]);
                    break;
            }
            code = code[size..];
        }
    }

    /// <summary>Writes a string literal. If it names an embedded resource, the hash of that resource is written too.</summary>
    private void WriteText(string text, BinaryWriter writer)
    {
        writer.Write(text);
        if (text.Length > 0 && _method.Module.Assembly.GetManifestResourceStream(text) is { } file)
            writer.Write(SHA256.HashData(file));
    }

    private MemberInfo Member(int token) => _method.Module.ResolveMember(token,
        _method.DeclaringType?.GetGenericArguments(), _method.IsGenericMethod ? _method.GetGenericArguments() : null)!;

    private void Mention(MemberInfo member, BinaryWriter writer)
    {
        if (IsOwn(member))
        {
            _mentions.Add(member);
            return;
        }
        writer.Write($"{member.DeclaringType} {member} {member.Module.ModuleVersionId}");
        if (member is MethodInfo { IsGenericMethod: true } method)
            _mentions.AddRange(method.GetGenericArguments().Where(IsOwn));
    }
}
