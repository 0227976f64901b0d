using System.Reflection;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Evaluates the conditions on the player that tables specify by a name and an argument string.</summary>
/// <remarks>A new condition is a method marked <see cref="ConditionHandler"/> in an <see cref="IConditionHandlerSet"/>.</remarks>
public sealed class ConditionModule : SharedLogicModule<ConditionModuleState>
{
    private static readonly Lazy<ILookup<string, MethodInfo>> ConditionHandlers = new(FindHandlers);

    private readonly Dictionary<Type, object> _sets = [];

    /// <summary>A plain class with dependency fields, whose marked methods are conditions.</summary>
    public interface IConditionHandlerSet;

    /// <summary>Registers a method as a condition. Its parameters may be string, int, bool or DateTime.</summary>
    [AttributeUsage(AttributeTargets.Method)]
    public sealed class ConditionHandler(string name) : Attribute
    {
        public string Name { get; } = name;
    }

    public override int MakeDefaultStatePriority => 62;

    /// <summary>Whether a handler of that name exists.</summary>
    public static bool IsKnown(string conditionName) => ConditionHandlers.Value.Contains(conditionName);

    /// <summary>Returns true for an empty condition name and false for an unknown one.</summary>
    public bool IsConditionMet(string? conditionName, string argument) =>
        string.IsNullOrEmpty(conditionName)
        || (IsKnown(conditionName) && ConditionHandlers.Value[conditionName].All(handler => Evaluate(handler, argument)));

    private bool Evaluate(MethodInfo handler, string argument)
    {
        string[] pieces = argument.Replace(" ", "").Split(',');
        var parameters = handler.GetParameters();
        if (pieces.Length != parameters.Length)
            throw new ArgumentException($"arguments count {pieces.Length} not equals condition parameters count {parameters.Length}");

        object[] arguments = [.. pieces.Zip(parameters, (piece, parameter) => Read(piece, parameter.ParameterType))];
        return handler.Invoke(SetOfType(handler.ReflectedType!), BindingFlags.DoNotWrapExceptions, null, arguments, null) is true;
    }

    private object SetOfType(Type type)
    {
        if (_sets.TryGetValue(type, out object? set))
            return set;

        set = Activator.CreateInstance(type)!;
        Container.BuildUp(type, set);
        return _sets[type] = set;
    }

    private static object Read(string piece, Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.String => piece,
        TypeCode.Int32 when !type.IsEnum => LenientText.ToInt(piece),
        TypeCode.Boolean => LenientText.ToBool(piece),
        TypeCode.DateTime => LenientText.ToDate(piece),
        _ => throw new NotSupportedException($"condition argument type {type.Name} not supported"),
    };

    private static ILookup<string, MethodInfo> FindHandlers() =>
        TypeScan.Implementing<IConditionHandlerSet>()
            .SelectMany(set => set.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(method => method.ReturnType == typeof(bool))
            .SelectMany(method => method.GetCustomAttributes<ConditionHandler>(), (method, mark) => (mark.Name, Method: method))
            .ToLookup(handler => handler.Name, handler => handler.Method);
}
