/*
 * Offers a dialog with the lost save's details to the window gate. Load subscribes only if
 * LoginService names a lost save; otherwise the service stays idle. Each gate signal registers a
 * new request, and the shared flag holds back the dialog once it has been shown.
 */
using Brakmoor.Client.Ui.Framework;

namespace Common.Core.Features.Login;

/// <summary>Tells the player, once, that their save was damaged and no copy could restore it, and where the damaged file is.</summary>
public sealed class LostSaveNoticeService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly LoginService _LoginService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private bool _hasBeenShown;

    public void Load()
    {
        if (_LoginService.LostSave != null)
            _SignalBus.Subscribe<RegisterWindowGateRequestsSignal>(OnGate, this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    private void OnGate(RegisterWindowGateRequestsSignal signal)
    {
        // Load has checked LostSave for null before subscribing, and this handler relies on that.
        var notice = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Error/SaveLost/Title",
            NoLocalizeMessageText = _Localization.GetFormat("Error/SaveLost/Message", _LoginService.LostSave!),
            ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
        };
        // The condition reads the flag when it is called, not at registration, so requests
        // registered earlier are held back too.
        signal.Gate.RegisterWindowRequest(new UIWindowGateRequest(
            typeof(NotificationDialogWindow),
            _ => !_hasBeenShown,
            WindowParameters.Default,
            new SetupDataContainer().Set(notice),
            _ => _hasBeenShown = true));
    }
}
