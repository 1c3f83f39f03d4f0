using System.Reflection;
using System.Reflection.Emit;

namespace Tolvane.QV.Tests;

/// <summary>Finds the fields and properties that the compiled code of the game reads.</summary>
static class ReadMembers
{
    const BindingFlags DeclaredMembers =
        BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.Static
        | BindingFlags.Instance
        | BindingFlags.DeclaredOnly;
    const byte TwoBytePrefix = 0xFE;

    static readonly Dictionary<int, OpCode> codes = typeof(OpCodes)
        .GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!)
        .ToDictionary(static code => (int)(ushort)code.Value);

    public static readonly HashSet<(Type? Owner, string Name)> All =
    [
        .. from type in typeof(GameDataManager).Assembly.GetTypes()
        from method in type.GetMethods(DeclaredMembers).Concat<MethodBase>(type.GetConstructors(DeclaredMembers))
        from member in GetReadMembers(method)
        select (
            member.DeclaringType,
            member.Name.StartsWith("get_", StringComparison.Ordinal) ? member.Name[4..] : member.Name
        ),
    ];

    /// <summary>Returns the methods that a method calls and the fields that it reads.</summary>
    static IEnumerable<MemberInfo> GetReadMembers(MethodBase method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } body)
            yield break;
        var ofType = method.DeclaringType!.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (var at = 0; at < body.Length; )
        {
            var code = codes[body[at] == TwoBytePrefix ? TwoBytePrefix << 8 | body[++at] : body[at]];
            at++;
            if (code.OperandType == OperandType.InlineMethod || code == OpCodes.Ldfld || code == OpCodes.Ldflda)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(body, at), ofType, ofMethod)!;
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
        }
    }
}
