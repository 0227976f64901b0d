using System.Globalization;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;
using Menu.UserInfoManagement;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Shows the notes of a new version once, when the menu has loaded. Versions are compared as decimal numbers.</summary>
public sealed class UpdateInfoService : ILoadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly AccountInfoService _AccountInfoService = null!;
    [Dependency] private readonly List<UpdateInfoDef> _UpdateInfoDefs = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;

    /// <summary>Returns the notes that are due: those of this version, or else the newest that the player has missed. Null if none are.</summary>
    public static UpdateInfoDef? FindDueNotes(List<UpdateInfoDef> rows, string version, string? lastSeen)
    {
        if (lastSeen == version)
        {
            EngineLog.Info("version already seen!");
            return null;
        }

        if (ParseOrLog(version) is not { } currentVersionNumber)
            return null;

        if ((string.IsNullOrEmpty(lastSeen) ? float.NegativeInfinity : ParseOrLog(lastSeen)) is not { } lastSeenNumber)
            return null;

        if (currentVersionNumber < lastSeenNumber)
        {
            EngineLog.Info("current version is less than last seen");
            return null;
        }

        var versionToShowDef = rows.Find(row => row.Version == version);
        EngineLog.Info($"version to show def {versionToShowDef?.Version} {versionToShowDef?.LocalizationKey}");
        if (versionToShowDef != null)
            return versionToShowDef;

        versionToShowDef = rows
            .Where(row => Parse(row.Version) is { } number && number < currentVersionNumber && number > lastSeenNumber)
            .MaxBy(row => Parse(row.Version));
        EngineLog.Info($"version to show def FALLBACK {versionToShowDef?.Version} {versionToShowDef?.LocalizationKey}");
        if (versionToShowDef == null)
            EngineLog.Info($"already seen {lastSeen == null} or null {true}");
        return versionToShowDef;
    }

    public void Load() => _SignalBus.Subscribe<RegisterWindowGateRequestsSignal>(OnRegisterWindowGateRequestsSignal, this);

    private static float? Parse(string? version) =>
        float.TryParse(version, NumberStyles.Any, CultureInfo.InvariantCulture, out float number) ? number : null;

    private static float? ParseOrLog(string version)
    {
        float? number = Parse(version);
        if (number == null)
            EngineLog.Error($"can't parse current {version} only numeric versions supported!");
        return number;
    }

    private void OnRegisterWindowGateRequestsSignal(RegisterWindowGateRequestsSignal signal)
    {
        if (_TutorialService.TutorialInProgress || signal.Gate.GateId != UIWindowGate.Gates.MenuLoadedGate)
            return;

        if (FindDueNotes(_UpdateInfoDefs, Game.Version, _AccountInfoService.LastSeenApplicationVersionInfo) is not { } notes)
            return;

        signal.Gate.RegisterWindowRequest(new UIWindowGateRequest(
            typeof(UpdateInfoWindow),
            _ => true,
            WindowParameters.DefaultUncached,
            new SetupDataContainer().Set(new UpdateInfoWindow.SetupData(notes.LocalizationKey)),
            _ => SharedLogicCommand.AccountInfoModule.ApplicationVersionInfoViewed(notes.Version)));
    }
}
