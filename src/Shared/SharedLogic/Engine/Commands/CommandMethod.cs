/*
 * Binds a module's command method to its argument record by name. The constructor looks up the
 * record in the module's assembly and one member for each parameter, and throws if either is
 * missing, so a mismatch shows at binding and not at the first call. Invoke reads those members
 * from a record and calls the method through a delegate that is compiled on first use and then
 * kept.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace MorvelLib.SharedLogicBase;

/// <summary>A module's command method, bound to the record that carries its arguments.</summary>
internal sealed class CommandMethod
{
    private readonly MethodInfo _method;
    private readonly MemberInfo[] _arguments;
    private Func<object?, object, object?>? _call;

    public CommandMethod(Type moduleType, MethodInfo method)
    {
        // For a module Shop with a method Buy this is S.Shop_Buy; the command's id is computed
        // from the part after the dot.
        string name = $"{nameof(S)}.{moduleType.Name}_{method.Name}";
        _method = method;
        ModuleType = moduleType;
        RecordType = moduleType.Assembly.GetType(name) is { } record && RecordLayout.IsRecord(record)
            ? record
            : throw new InvalidOperationException($"The command {moduleType.Name}.{method.Name} has no record {name}.");

        var members = RecordLayout.MembersOf(RecordType);
        // Kept in parameter order, because Compile passes them by position.
        _arguments = [.. method.GetParameters().Select(MemberFor)];

        MemberInfo MemberFor(ParameterInfo parameter) =>
            members.FirstOrDefault(member => member.Info.Name == parameter.Name && member.Type == parameter.ParameterType)?.Info
            ?? throw new InvalidOperationException($"The record {name} has no member for the argument {parameter.Name}.");
    }

    public Type ModuleType { get; }

    public Type RecordType { get; }

    public object? Invoke(object? module, object record) => (_call ??= Compile())(module, record);

    private Func<object?, object, object?> Compile()
    {
        var module = Expression.Parameter(typeof(object));
        var record = Expression.Parameter(typeof(object));
        var arguments = _arguments.Select(member => Expression.MakeMemberAccess(Expression.Convert(record, RecordType), member));
        var call = Expression.Call(Expression.Convert(module, ModuleType), _method, arguments);
        // The delegate must return an object, so a void call is followed by a null and any other
        // result is converted.
        Expression result = _method.ReturnType == typeof(void)
            ? Expression.Block(call, Expression.Constant(null))
            : Expression.Convert(call, typeof(object));
        return Expression.Lambda<Func<object?, object, object?>>(result, module, record).Compile();
    }
}
