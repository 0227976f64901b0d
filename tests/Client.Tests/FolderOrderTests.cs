/*
 * Finds each use of a type from a higher row of folders and fails with a list of them.
 * FindSourceFiles maps type names to source files by regular expressions, and TypesUsedBy collects
 * the types that a compiled type refers to, in its declarations and in the IL of its methods. The
 * test joins both through NameOf, compares the rows given by RowOf and lets the listed exceptions
 * pass. The sources must still lie where they were compiled, as their folder is derived from this
 * file's path.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Brakmoor.Client.Tests;

/// <summary>
/// Holds the order of the client's folders that the README draws. Namespaces do not follow folders, so it reads the sources.
/// </summary>
public sealed partial class FolderOrderTests
{
    /// <summary>
    /// Inherited members are left out, so a use counts only for the type that declares it.
    /// </summary>
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>From the bottom up. A folder may use its own row and those before it. Signals are outside the order.</summary>
    private static readonly string[][] Rows =
    [
        ["Core/"],
        ["Ui/Kit/"],
        ["Ui/Framework/"],
        ["Backend/"],
        ["Features/"],
        ["Match/", "Battle/", "Render/", "Content/Pictures/", "Content/Materials/", "Content/Looks/", "Content/Sounds/"],
        ["Ui/Menu/", "Ui/Battle/"],
        ["Content/"],
        ["Tutorials/", "Analytics/", "Developer/"],
        ["App/", "Program.cs"],
        ["Toolbox/"],
    ];

    /// <summary>The references that go upwards, as the folder or file that may use a type, and the type.</summary>
    private static readonly (string User, string[] Types)[] Exceptions =
    [
        // Catalogues, and the services that say where the game is.
        ("", ["ResourceCaches", "SceneManagerService", "SceneResourceLoadingService"]),
        ("Content/Pictures/", ["MenuIcons"]),
        ("Content/ResourceCaches", ["DialogConfig", "GestureHint", "TextHintConfig"]),

        // The stats that the menus show include the passive bonuses.
        ("Features/", ["PassiveAbilityManagementService"]),

        // The battle's services that own a panel or a marker, and whatever reads the HUD's input.
        ("Battle/GameUIService", ["AbilitiesWidget", "CrosshairWidget", "MovementJoystickWidget", "WeaponsWidget"]),
        ("Battle/GameUIService", ["GameHUD", "VehicleMarkers"]),
        ("Battle/Checkpoints/", ["ControlPointMarkerProvider", "ControlRing", "Solid"]),
        ("Battle/Combat/Damage/", ["DamageCounterMarkerProvider"]),
        ("Battle/Spawning/", ["VehicleSelectionPanel"]),
        ("Match/State/", ["GameEndPanel", "GameHUD", "TutorialController"]),
        ("Battle/", ["GameInput", "Joystick", "ScreenInputWidget", "Paintwork"]),
        ("Render/", ["GameInput", "ScreenInputWidget"]),
        ("Render/Cameras/Menu/", ["HangarScreenInput", "HangarVehicleSettings", "HangarVehicleSlotPoint"]),

        // Services that open a window of their own.
        ("Backend/", ["ProfileConflictWindow", "UpdateWindow"]),
        ("Features/", ["RewardsWindow", "RewardsWindowResult", "RewardsWindowSetupData"]),
        ("Features/BattlePass/", ["BPSeasonStartWindow", "BPSeasonEndWindow", "BPNoPassSeasonEndWindow"]),
        ("Features/BattlePass/", ["BPBuyPassWindow", "BPParchaseThankYouWindow", "BattlePassFeatureWindow", "MenuIcons"]),
        ("Features/Items/", ["ItemWidgetConstructionService"]),
        ("Features/Purchases/", ["PurchaseWindow", "PurchaseWindowSetupData"]),
        ("Features/Offers/", ["OfferWindow"]),
        ("Features/Rating/", ["RateWindow"]),
        ("Features/Purchases/StoreWindow", ["InappWindow", "KeysStoreWindow"]),
        ("Features/Tickets/", ["BuyTicketsWindow"]),
        ("Features/Notifications/", ["MenuNotificationsManager"]),
        ("Features/Settings/", ["GraphicsService"]),

        // The framework's list of dialogs.
        ("Ui/Framework/Dialogs/", ["AccountInfoService"]),
    ];

    /// <summary>
    /// Lets MembersUsedBy look up an instruction by its encoded value. Two-byte codes start with
    /// 0xFE, which makes them negative as a short.
    /// </summary>
    private static readonly Dictionary<short, OpCode> OpCodesByValue =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    [Fact]
    public void No_folder_uses_one_above_it()
    {
        var files = FindSourceFiles();
        // A use is upward when its row index is larger: from Features/ at 4 to Ui/Menu/ at 6, for
        // example. Types without a source file in the client are skipped on both sides. An
        // exception needs both a matching start of the user's path and the simple name of the
        // type; an empty start matches every file.
        var upward =
            from type in typeof(Game).Assembly.GetTypes()
            let user = files.GetValueOrDefault(NameOf(type))
            where user != null && !user.StartsWith("Signals/", StringComparison.Ordinal)
            from used in TypesUsedBy(type).SelectMany(WithArguments).Distinct()
            let file = used.Assembly == type.Assembly ? files.GetValueOrDefault(NameOf(used)) : null
            where file != null && !file.StartsWith("Signals/", StringComparison.Ordinal) && RowOf(file) > RowOf(user)
            let name = NameOf(used).Split('.')[^1]
            where !Exceptions.Any(allowed => user.StartsWith(allowed.User, StringComparison.Ordinal) && allowed.Types.Contains(name))
            select $"{user} uses {name}";

        // Sorted and without repeats, so the failure message is stable and names each pair once.
        var found = upward.Distinct().Order().ToList();
        Assert.True(found.Count == 0, string.Join('\n', found));
    }

    private static int RowOf(string file)
    {
        // The first matching row wins, so the subfolders of Content/ have to stand before Content/
        // itself. A file in Content/Pictures/ gets 5, not 7.
        int row = Array.FindIndex(Rows, folders => folders.Any(folder => file.StartsWith(folder, StringComparison.Ordinal)));
        // A folder without a row stops the test, so a new one has to be given its place first.
        return row >= 0 ? row : throw new InvalidOperationException($"{file} is in a folder that has no place in the order.");
    }

    /// <summary>Maps the full name of each top-level type to its file, relative to the client's folder.</summary>
    private static Dictionary<string, string> FindSourceFiles([CallerFilePath] string thisFile = "")
    {
        // The base path ends in the file's name, so the first ".." removes that name, and the
        // other two lead out of the test folders.
        string root = Path.GetFullPath("../../../src/Client", thisFile);
        Dictionary<string, string> files = [];
        // Sorted because TryAdd keeps the first file for a partial type, which makes the choice
        // repeatable.
        foreach (string path in Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories).Order())
        {
            string source = File.ReadAllText(path);
            // Without a namespace line the group is empty and the key becomes ".Name", which is
            // also what NameOf builds for a type without a namespace.
            string space = NamespaceLine().Match(source).Groups[1].Value;
            foreach (var type in TypeLine().Matches(source).AsEnumerable())
                files.TryAdd($"{space}.{type.Groups[1].Value}", Path.GetRelativePath(root, path).Replace('\\', '/'));
        }
        return files;
    }

    /// <summary>
    /// A nested type counts as its outermost one, which includes the classes the compiler makes for
    /// lambdas and iterators. The arity suffix of a generic type is cut off, as the sources do not
    /// show it.
    /// </summary>
    private static string NameOf(Type type) =>
        type.DeclaringType is { } outer ? NameOf(outer) : $"{type.Namespace}.{type.Name.Split('`')[0]}";

    /// <summary>
    /// Takes a type apart, so that Dictionary&lt;string, Foo[]&gt; gives Dictionary, string and
    /// Foo. Arrays and by-reference types give way to their element type.
    /// </summary>
    private static IEnumerable<Type> WithArguments(Type type) =>
        type.HasElementType ? WithArguments(type.GetElementType()!) : [type, .. type.GenericTypeArguments.SelectMany(WithArguments)];

    /// <summary>
    /// Joins what the declarations name with what the method bodies touch. Repeats are fine, since
    /// the caller removes them. An interface has no base type, hence the fallback to object.
    /// </summary>
    private static IEnumerable<Type> TypesUsedBy(Type type)
    {
        MethodBase[] methods = [.. type.GetMethods(Declared), .. type.GetConstructors(Declared)];
        return
        [
            type.BaseType ?? typeof(object),
            .. type.GetInterfaces(),
            .. type.GetFields(Declared).Select(field => field.FieldType),
            .. methods.SelectMany(method => method.GetParameters()).Select(parameter => parameter.ParameterType),
            .. methods.SelectMany(MembersUsedBy).SelectMany(TypesOf),
        ];
    }

    /// <summary>
    /// A type stands for itself, as a top-level one has no declaring type. The type arguments of a
    /// generic method count too, so a call such as Get&lt;T&gt;() is a use of T.
    /// </summary>
    private static Type[] TypesOf(MemberInfo member) => member switch
    {
        Type type => [type],
        MethodInfo method => [method.DeclaringType!, .. method.GetGenericArguments()],
        _ => [member.DeclaringType!],
    };

    /// <summary>
    /// Walks the IL one instruction at a time and yields each member named by a field, method, type
    /// or token operand.
    /// </summary>
    private static IEnumerable<MemberInfo> MembersUsedBy(MethodBase method)
    {
        // Abstract methods have no body and yield nothing.
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // Constructors do not support GetGenericArguments, so it is called only for generic
        // methods. ResolveMember needs these arguments for tokens that mention type parameters.
        var methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (int at = 0; at < code.Length;)
        {
            // After the prefix 0xFE the second byte completes the value: 0xFE 0x01 becomes 0xFE01.
            var opCode = OpCodesByValue[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            // Moves to the operand, which both the token read and the size switch below expect.
            at += opCode.Size;
            if (opCode.OperandType is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType)
            {
                // Reading the token does not move the position. The default of the switch below
                // skips its four bytes.
                int token = BitConverter.ToInt32(code, at);
                yield return method.Module.ResolveMember(token, method.DeclaringType!.GetGenericArguments(), methodArguments)!;
            }

            // Each size must be exact, or the next operand byte would be taken for an instruction.
            // A switch instruction holds a count and then four bytes per target, so three targets
            // take 16 bytes.
            at += opCode.OperandType switch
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

    /// <summary>
    /// Matches only the file-scoped form that ends in a semicolon.
    /// </summary>
    [GeneratedRegex(@"^namespace ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex NamespaceLine();

    /// <summary>
    /// Anchored to the start of a line, so indented nested types are not found. The lookahead keeps
    /// "record struct Foo" from being read as a record named struct.
    /// </summary>
    [GeneratedRegex(@"^(?:public|internal) (?:\w+ )*?(?:class|struct|interface|enum|record(?! struct| class)) (\w+)", RegexOptions.Multiline)]
    private static partial Regex TypeLine();
}
