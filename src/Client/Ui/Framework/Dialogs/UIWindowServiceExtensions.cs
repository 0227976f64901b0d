/*
 * Builds the setup data of common dialogs and schedules their windows. Each dialog's data goes
 * through Holding into a SetupDataContainer, and a window that needs more gets a second entry
 * chained on with Set; the windows read these entries back by type. IfAccepted and OpenInputBox
 * pass on only an accepted answer, so callers of those methods are not told of a refusal, while
 * OpenDialog hands over the result unfiltered.
 */
using Menu.UserInfoManagement;
using static Brakmoor.Client.Ui.Framework.DialogWindowButtonLayoutType;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>The dialogs that many screens need. UIWindowsServiceExtensions, in the menu, has those that show items.</summary>
public static class UIWindowServiceExtensions
{
    extension(UIWindowsService windows)
    {
        // The callback gets the result as it is, so a caller that cares only about acceptance has
        // to compare it or wrap its action in IfAccepted.
        public string? OpenDialog(WindowParameters parameters, DialogWindowSetupData dialog, Action<DialogWindowResult>? onResult = null) =>
            windows.ScheduleWindowOpening<NotificationDialogWindow, DialogWindowResult>(parameters, Holding(dialog), onResult);

        /// <summary>Opens a notice above everything, whose one button is the only way to close it. Returns the window's id.</summary>
        /// <param name="textPrefix">Its texts are the keys "Title", "Message" and "Hint" below this.</param>
        /// <param name="message">Shown verbatim instead of the localised message.</param>
        public string? OpenCriticalNotice(string textPrefix, string buttonKey, Action onClosed, string? message = null)
        {
            // A prefix "A/B" gives the keys "A/B/Title", "A/B/Message" and "A/B/Hint". A null or
            // empty message makes DialogWindow use the message key.
            var dialog = new DialogWindowSetupData
            {
                TitleLocalizationKey = $"{textPrefix}/Title", MessageLocalizationKey = $"{textPrefix}/Message",
                NoLocalizeMessageText = message, HintLocalizationKey = $"{textPrefix}/Hint", AcceptLocalizationKey = buttonKey,
                HideCloseButton = true, ButtonLayoutType = AcceptLayout,
            };
            // The result is ignored, since with one button and no close button it carries no
            // choice.
            return windows.OpenDialog(WindowParameters.CriticalWindow, dialog, _ => onClosed());
        }

        /// <param name="message">Shown verbatim.</param>
        public void OpenConfirmWindow(
            Action onConfirm, string message, string hintKey, string titleKey, Colour? headerColor = null, bool isRisky = false)
        {
            // No button keys are given, so DialogWindow uses its defaults, Ok and Cancel. With
            // isRisky set, Decline becomes the main button that Enter presses.
            var dialog = new DialogWindowSetupData
            {
                TitleLocalizationKey = titleKey, NoLocalizeMessageText = message, HintLocalizationKey = hintKey,
                HeaderColor = headerColor, ButtonLayoutType = DeclineAcceptLayout, IsRisky = isRisky,
            };
            windows.OpenDialog(WindowParameters.DefaultCachedModal, dialog, IfAccepted(onConfirm));
        }

        public void OpenUnequipConfirmWindow(string description, Colour headerColor, Action onConfirm)
        {
            var dialog = new DialogWindowSetupData
            {
                TitleLocalizationKey = "Menu/UI/Disassembling/TakeOff", MessageLocalizationKey = "Menu/UI/Disassembling/Unequip",
                HideCloseButton = true, ButtonLayoutType = DeclineAcceptLayout,
            };
            // Both entries are needed: DialogWindow.Setup reads the dialog data, and the window
            // with the description reads the colour and text.
            var data = Holding(dialog).Set(new DialogWindowColorDescriptionData(headerColor, description));
            // The copy of CriticalWindow turns the back button on. With the close button hidden,
            // Decline and back are the ways to refuse, and neither runs onConfirm, because
            // IfAccepted lets only Accept through.
            windows.ScheduleWindowOpening<NotificationDialogWindowWithDescription, DialogWindowResult>(
                WindowParameters.CriticalWindow with { BackButtonSupported = true }, data, IfAccepted(onConfirm));
        }

        public void OpenProductPurchaseFailedWindow(string errorId, Action<DialogWindowResult>? onResult)
        {
            // An errorId "E" gives "E/Title", "E/Message" and "E/Hint". DialogWindow shows only
            // the accept button for this layout, and the caller tells Accept from Close by the
            // unfiltered result.
            var dialog = new DialogWindowSetupData
            {
                TitleLocalizationKey = $"{errorId}/Title", MessageLocalizationKey = $"{errorId}/Message",
                HintLocalizationKey = $"{errorId}/Hint", ButtonLayoutType = GetMoreCurrency,
            };
            windows.OpenDialog(WindowParameters.DefaultCachedModal, dialog, onResult);
        }

        public void OpenPromocodeWindow(Action<string> usePromocode)
        {
            var dialog = new DialogWindowSetupData
            {
                TitleLocalizationKey = "Promocode/Title", MessageLocalizationKey = "Promocode/Tip",
                AcceptLocalizationKey = "Promocode/Accept", ButtonLayoutType = DeclineAcceptLayout,
            };
            // The field starts empty and has no validation, so usePromocode can receive an empty
            // string.
            windows.OpenInputBox(WindowParameters.DefaultCachedModal, dialog, new InputBoxWindowSetupData(""), usePromocode);
        }

        public void OpenChangeNicknameWindow(AccountInfoService account)
        {
            var dialog = new DialogWindowSetupData
            {
                TitleLocalizationKey = "Menu/ChangeName/Title", MessageLocalizationKey = "Menu/ChangeName/Message",
                HintLocalizationKey = "Menu/ChangeName/Hint", ButtonLayoutType = DeclineAcceptLayout,
            };
            // The current nickname is the initial text. IsNameValid runs on it at once and again
            // on each change, and the key given here is the error shown while it returns false.
            var input = new InputBoxWindowSetupData(account.Nickname, "Error/IncorrectName/Hint", account.IsNameValid);
            windows.OpenInputBox(WindowParameters.DefaultCachedModalOnly, dialog, input, Rename);

            void Rename(string name) => account.ChangeNickname(name, byUser: true);
        }

        public void OpenInputBox(
            WindowParameters parameters, DialogWindowSetupData dialog, InputBoxWindowSetupData input, Action<string> onAccept) =>
            windows.ScheduleWindowOpening<InputBoxWindow, InputBoxWindowResult>(parameters, Holding(dialog).Set(input), result =>
            {
                // Decline, Close and None from the back button end here without a callback.
                if (result.Code == InputBoxWindowResultCode.Accept)
                    onAccept(result.Input);
            });
    }

    private static SetupDataContainer Holding(DialogWindowSetupData dialog) => new SetupDataContainer().Set(dialog);

    private static Action<DialogWindowResult> IfAccepted(Action action) => result =>
    {
        if (result == DialogWindowResult.Accept)
            action();
    };
}
