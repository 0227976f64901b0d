using System.Diagnostics.CodeAnalysis;
using Brakmoor.Client.Backend;
using GoogleSpreadsheet;
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogic;
using S;

namespace MorvelLib.ServerClientUtils;

/// <summary>Stores the definitions that the backend sends, and applies the stored ones if they are newer than the shipped ones.</summary>
public sealed class DefinitionsUpdater
{
    [Dependency] private readonly Config _config = null!;

    private int _refusedVersion;

    public DefinitionsUpdater()
    {
        ContainerHolder.Inject(this);
        DefinitionsVersion = (int)(_config.SharedConfig?.DefinitionsVersion ?? 0);
        TryUpdateDefinitions();
    }

    /// <summary>The version in use.</summary>
    public int DefinitionsVersion { get; private set; }

    public static string? DefinitionsPath => ServicesConnection.PathOf("definitions_mp.bin");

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

    public bool IsDefsNewer([NotNullWhen(true)] DefsData? defsData) =>
        defsData != null && defsData.Version > DefinitionsVersion && defsData.Version != _refusedVersion;

    /// <summary>Returns false, and stores nothing, if a page is broken: such a version must not make the player restart.</summary>
    public bool SaveDefinitions(DefsData defsData)
    {
        if (!TryFill(new Definitions(), defsData))
            return false;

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
        if (ReadDefsData() is { } stored && IsDefsNewer(stored))
            Apply(stored);
    }

    /// <summary>Replaces the game's tables with the pages. If one page is broken, nothing is replaced.</summary>
    public void Apply(DefsData defsData)
    {
        if (ContainerHolder.Container.ResolveOptional<IGameDefinitions>() is not Definitions definitions)
            EngineLog.Warning("Cannot resolve instance of IGameDefinitions - skip definitions update");
        else if (TryFill(definitions, defsData))
            DefinitionsVersion = defsData.Version;
    }

    private bool TryFill(Definitions definitions, DefsData defsData)
    {
        try
        {
            DefinitionsUtils.UpdateDefinitions(defsData, definitions);
            return true;
        }
        catch (DefinitionsException error)
        {
            _refusedVersion = defsData.Version;
            EngineLog.Error($"Invalid definitions data: {error.Message} {error.InnerException}");
            return false;
        }
    }
}
