/*
 * Scans an assembly once, in the constructor, and fills two tables: the argument records in the
 * namespace S and the command methods of the modules. Both are keyed by the CRC of the record's
 * simple name, so a command's record and method share one id. Lookups return null for an unknown
 * id.
 */
using System.Reflection;

namespace MorvelLib.SharedLogicBase;

/// <summary>The commands that the modules of one assembly declare, by their ids.</summary>
internal sealed class SharedLogicUtils
{
    /// <summary>
    /// Without DeclaredOnly, a derived module would also list commands it inherits and look for
    /// their records under its own name.
    /// </summary>
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    private readonly Dictionary<int, Type> _CommandCodeToType = [];
    private readonly Dictionary<int, CommandMethod> _methods = [];

    public SharedLogicUtils(Assembly assembly)
    {
        foreach (var type in TypeScan.All(assembly).Where(type => !type.IsGenericType))
        {
            if (type.Namespace == nameof(S) && RecordLayout.IsRecord(type))
                _CommandCodeToType[CommandCode.CodeByName(type.Name)] = type;
            else if (type.IsAssignableTo(typeof(ISharedLogicModule)))
                AddCommandsOf(type);
        }
    }

    /// <summary>Also finds records whose command method no longer exists.</summary>
    public Type? RecordTypeOf(int commandId) => _CommandCodeToType.GetValueOrDefault(commandId);

    public CommandMethod? MethodOf(int commandId) => _methods.GetValueOrDefault(commandId);

    private void AddCommandsOf(Type module)
    {
        var marked = module.GetMethods(Declared).Where(method => method.IsDefined(typeof(SharedCommandAttribute), inherit: false));
        foreach (var method in marked)
        {
            var command = new CommandMethod(module, method);
            // Add throws if two commands share an id, so a command method cannot have overloads
            // that are commands too.
            _methods.Add(CommandCode.CodeByName(command.RecordType.Name), command);
        }
    }
}
