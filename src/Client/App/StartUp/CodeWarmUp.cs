/*
 * Finds methods by reading IL and has the runtime compile them without running them. Compile seeds
 * a queue with the methods of the given types that have no open type parameters. Prepare compiles
 * each one that has an IL body, then CalleesOf decodes that body, and generic callees not met
 * before join the queue. Other callees are not followed, so they are compiled only if their own
 * type was passed in.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Brakmoor.Client.App;

/// <summary>JIT-compiles code ahead of its first call. Otherwise the first shot, hit and wreck would each stall a frame.</summary>
internal static class CodeWarmUp
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    private static readonly Dictionary<short, OpCode> Instructions =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(instruction => instruction.Value);

    /// <summary>
    /// Compiles without running. Generic code, including library code, is compiled for the type arguments that it is called with.
    /// </summary>
    public static void Compile(IEnumerable<Type> types)
    {
        // Open generic methods have no type arguments to compile for; they enter below, closed,
        // through their callers.
        HashSet<MethodBase> known = [.. types.SelectMany(MethodsOf).Where(method => !method.ContainsGenericParameters)];
        Queue<MethodBase> waiting = new(known);
        while (waiting.TryDequeue(out var method))
        {
            // Abstract and extern methods have no IL.
            if (method.GetMethodBody()?.GetILAsByteArray() is not { } code)
                continue;

            Prepare(method);
            // Add returns false for a known method, so recursion or a shared callee queues nothing
            // twice.
            foreach (var callee in CalleesOf(method, code).Where(IsGeneric).Where(known.Add))
                waiting.Enqueue(callee);
        }
    }

    private static MethodBase[] MethodsOf(Type type) => [.. type.GetMethods(Declared), .. type.GetConstructors(Declared)];

    private static bool IsGeneric(MethodBase method) => method.IsGenericMethod || method.DeclaringType is { IsGenericType: true };

    private static Type[] TypeArgumentsOf(MethodBase method) => method.DeclaringType?.GenericTypeArguments ?? [];

    private static Type[] OwnArgumentsOf(MethodBase method) => method.IsGenericMethod ? method.GetGenericArguments() : [];

    private static void Prepare(MethodBase method)
    {
        // PrepareMethod skips a virtual method unless its address has been taken.
        _ = method.MethodHandle.GetFunctionPointer();
        // The declaring type's arguments must come before the method's own.
        RuntimeTypeHandle[] arguments = [.. TypeArgumentsOf(method).Concat(OwnArgumentsOf(method)).Select(type => type.TypeHandle)];
        RuntimeHelpers.PrepareMethod(method.MethodHandle, arguments);
    }

    private static IEnumerable<MethodBase> CalleesOf(MethodBase method, byte[] code)
    {
        for (int at = 0; at < code.Length;)
        {
            // Two-byte instructions start with the prefix FE: the bytes FE 01 form the key of ceq.
            var instruction = Instructions[code[at] == OpCodes.Prefix1.Value ? (short)(code[at] << 8 | code[at + 1]) : code[at]];
            at += instruction.Size;
            if (instruction.OperandType == OperandType.InlineMethod)
                yield return method.Module.ResolveMethod(BitConverter.ToInt32(code, at), TypeArgumentsOf(method), OwnArgumentsOf(method))!;

            // Skips the operand, so that the next read lands on an opcode. A switch holds a count
            // and that many four-byte targets: three take 4 + 4 * 3 = 16 bytes.
            at += instruction.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
