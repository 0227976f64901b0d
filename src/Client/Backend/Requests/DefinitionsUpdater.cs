using System.Diagnostics.CodeAnalysis;
using Brakmoor.Client.Backend;
using Brakmoor.Shared.Stats;
using GoogleSpreadsheet;
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogic;
using S;

namespace MorvelLib.ServerClientUtils;

/// <summary>Plays by the backend's tables: stores those that it sends, and applies the stored ones at the next start.</summary>
public sealed class DefinitionsUpdater
{
    [Dependency] private readonly Config _config = null!;

    public DefinitionsUpdater()
    {
        ContainerHolder.Inject(this);
        DefinitionsVersion = Current?.Version ?? 0;
        TryUpdateDefinitions();
    }

    /// <summary>The version in use. Commands are stored with it.</summary>
    public int DefinitionsVersion
    {
        get;
        private set
        {
            field = value;
            _config.SharedConfig?.DefinitionsVersion = (uint)value;
        }
    }

    public static string? DefinitionsPath => ServicesConnection.PathOf("definitions_mp.bin");

    private static Definitions? Current => ContainerHolder.Container.ResolveOptional<IGameDefinitions>() as Definitions;

    /// <summary>Returns null if the file is missing, or is damaged and has been set aside.</summary>
    public static DefsData? ReadDefsData()
    {
        string? path = DefinitionsPath;
        try
        {
            return File.Exists(path) ? RecordSerializer.Deserialize<DefsData>(File.ReadAllBytes(path)) : null;
        }
        catch (Exception exception) when (exception is RecordFormatException || WholeFile.IsIoError(exception))
        {
            WholeFile.SetAside(path!, exception);
            return null;
        }
    }

    /// <summary>Whether these are other tables than those in use. The backend's always count as newer.</summary>
    public bool IsDefsNewer([NotNullWhen(true)] DefsData? defsData) => defsData != null && defsData.Version != DefinitionsVersion;

    /// <summary>Returns false, and stores nothing, if this version of the game cannot play by these tables.</summary>
    public bool SaveDefinitions(DefsData defsData)
    {
        var received = new Definitions();
        if (!TryFill(received, defsData))
            return false;

        if (FindUnknownPart(received) is { } part)
        {
            EngineLog.Warning($"The backend's tables have an item that this version of the game does not know: {part}");
            return false;
        }

        try
        {
            if (DefinitionsPath is { } path)
                WholeFile.Write(path, RecordSerializer.Serialize(defsData));
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Error($"The new definitions cannot be saved: {exception.Message}");
        }

        return true;
    }

    public void TryUpdateDefinitions()
    {
        if (ReadDefsData() is not { } stored || !IsDefsNewer(stored))
            return;

        Apply(stored);

        // Tables of an earlier version of the game may be out of date. The backend sends its own at the login.
        if (IsDefsNewer(stored))
            File.Delete(DefinitionsPath!);
    }

    /// <summary>Replaces the game's tables with the pages. If one page is broken, nothing is replaced.</summary>
    public void Apply(DefsData defsData)
    {
        if (Current is not { } definitions)
            EngineLog.Warning("Cannot resolve instance of IGameDefinitions - skip definitions update");
        else if (TryFill(definitions, defsData))
            DefinitionsVersion = defsData.Version;
    }

    /// <summary>The stats and models of parts come with the game, and not from the backend.</summary>
    private static string? FindUnknownPart(Definitions received)
    {
        var known = StatBook.Shipped.Tables;
        return received.ChassisDefDict.Keys.Except(known.Chassis.Select(row => row.Id))
            .Concat(received.SuspensionDefDict.Keys.Except(known.Suspensions.Select(row => row.Id)))
            .Concat(received.WeaponDefDict.Keys.Except(known.Weapons.Select(row => row.Id)))
            .Concat(received.AbilityDefDict.Keys.Except(known.Abilities.Select(row => row.Id)))
            .FirstOrDefault();
    }

    private static bool TryFill(Definitions definitions, DefsData defsData)
    {
        try
        {
            DefinitionsUtils.UpdateDefinitions(defsData, definitions);
            return true;
        }
        catch (DefinitionsException error)
        {
            EngineLog.Error($"Invalid definitions data: {error.Message} {error.InnerException}");
            return false;
        }
    }
}
