/*
 * Shows one notice from the first failed save until a sync finishes, driven by two events of
 * CommandProcessor. Further failures only change its text. LossWarning does not depend on the
 * notice: it asks the processor each time.
 */
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogicClient;
using MorvelLib.UI;

namespace Common.Core.Features.BackendLogging;

/// <summary>While saving fails, says so on every screen, and why.</summary>
public sealed class FailedSaveNoticeService : ISaveStatus, ILoadableService, IUnloadableService
{
    [Dependency] private readonly CommandProcessor _CommandProcessor = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly Gui _Gui = null!;
    [Dependency] private readonly TimeProvider _Time = null!;

    private GenericStatusMessage? _notice;

    /// <summary>
    /// Null when nothing is unsaved. The time must be in UTC: 14:05 is shown as 16:05 in a zone two
    /// hours ahead.
    /// </summary>
    public string? LossWarning => _CommandProcessor.UnsavedSince is { } time
        ? _Localization.Format("Menu/LeaveGameWindow/NotSaved", $"{TimeZoneInfo.ConvertTimeFromUtc(time, _Time.LocalTimeZone):HH:mm}")
        : null;

    public void TryAgain() => _CommandProcessor.Save();

    public void Load()
    {
        _CommandProcessor.OnSaveFailed += Show;
        _CommandProcessor.OnSyncFinished += Hide;
    }

    public void Unload()
    {
        _CommandProcessor.OnSaveFailed -= Show;
        _CommandProcessor.OnSyncFinished -= Hide;
    }

    /// <summary>
    /// The result is the last part of a localization key, such as Error/SaveFailed/DiskFull, so
    /// each value needs a text there.
    /// </summary>
    private static string ReasonFor(Exception exception)
    {
        var text = FailureText.Of(exception);
        if (text == FailureText.DiskFull)
            return "DiskFull";

        return text == FailureText.FolderNotWritable ? "NoPermission" : "Unknown";
    }

    private void Show(Exception exception)
    {
        _notice ??= _Gui.Show<GenericStatusMessage>(GuiScreenType.ConnectionStatusOverlay);
        _notice?.Message = _Localization.Get($"Error/SaveFailed/{ReasonFor(exception)}");
    }

    private void Hide()
    {
        if (_notice != null)
            _Gui.Close(_notice);

        // Lets the next failure open a new notice.
        _notice = null;
    }
}
