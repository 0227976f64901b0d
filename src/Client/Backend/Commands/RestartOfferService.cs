/*
 * Turns the command processor's exception event into a critical dialog whose callback restarts the
 * application, with the offer active only between Load, which subscribes the handler, and Unload,
 * which removes the same one.
 */
using Brakmoor.Client.Ui.Framework;

namespace MorvelLib.SharedLogicClient;

/// <summary>After a command has thrown, offers the player a restart from the last saved state.</summary>
public sealed class RestartOfferService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly CommandProcessor _CommandProcessor = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly World _World = null!;

    public void Load() => _CommandProcessor.OnSharedLogicException += OfferRestart;

    public void Unload() => _CommandProcessor.OnSharedLogicException -= OfferRestart;

    private void OfferRestart()
    {
        // The close button is hidden because there is no path for playing on: the callback below
        // discards its argument, so whatever result the dialog passes to it leads to a restart.
        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Error/SharedLogicException/Title",
            MessageLocalizationKey = "Error/SharedLogicException/Message",
            HintLocalizationKey = "Error/SharedLogicException/Hint",
            AcceptLocalizationKey = "Error/SharedLogicException/Restart",
            HideCloseButton = true,
            ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
        };
        _UIWindowsService.OpenDialog(WindowParameters.CriticalWindow, dialog, _ => _World.Application.Restart());
    }
}
