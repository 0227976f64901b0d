/*
 * Uses a code kept in a file as the account on the platform. The base class first calls
 * PreparePlatform, which reads the file, and then AuthenticatePlatform, which either answers at
 * once or asks the player. TryKeep stores an accepted code, and the base class sends it to the
 * backend as the platform id.
 */
using System.Text;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Shared.Backend;

namespace Common.Core.Features.Login;

/// <summary>The desktop's social account: a secret code that the player carries from one machine to another.</summary>
public sealed class SignInCodeLoginProvider : SocialLoginProvider
{
    /// <summary>
    /// Holds a normalized code or null; null means not signed in.
    /// </summary>
    private string? _code;

    protected override string SocialPlatformId => _code ?? "";

    protected override bool IsAuthenticated => _code != null;

    private static string? CodePath => ServicesConnection.PathOf("sign-in.key");

    protected override void PreparePlatform()
    {
        try
        {
            // File.Exists is false for a null path as well as for a missing file. Text that
            // Normalize rejects leaves the code null, as if there were no file.
            if (File.Exists(CodePath))
                _code = SignInCode.Normalize(File.ReadAllText(CodePath));
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            // The game can be played without it.
            EngineLog.Error($"The sign-in code cannot be read: {exception.Message}");
        }
    }

    protected override void AuthenticatePlatform(bool interactive, Action<bool> onAuth)
    {
        if (!interactive)
        {
            onAuth(IsAuthenticated);
            return;
        }

        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Login/SignInCode/Title",
            MessageLocalizationKey = "Login/SignInCode/Message",
            HintLocalizationKey = "Login/SignInCode/Hint",
            ButtonLayoutType = DialogWindowButtonLayoutType.DeclineAcceptLayout,
        };
        // Shows the present code for the player to copy, or proposes a new one. A code from
        // another machine can be typed over it.
        var input = new InputBoxWindowSetupData(
            _code ?? SignInCode.Create(), "Login/SignInCode/Invalid", text => SignInCode.Normalize(text) != null)
        { IsWide = true };
        _UIWindowsService.ScheduleWindowOpening<InputBoxWindow, InputBoxWindowResult>(
            WindowParameters.DefaultCachedModal,
            new SetupDataContainer().Set(dialog).Set(input),
            result => onAuth(result.Code == InputBoxWindowResultCode.Accept && TryKeep(result.Input)));
    }

    private bool TryKeep(string typed)
    {
        // The window returns the text as typed, so it is normalized again before it is stored.
        if (SignInCode.Normalize(typed) is not { } code)
            return false;

        try
        {
            // Without a path the code is kept in memory only.
            if (CodePath is { } path)
                SecretFile.Write(path, Encoding.ASCII.GetBytes(code));
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Error($"The sign-in code cannot be saved: {exception.Message}");
            return false;
        }

        // Set after the write, so a failed save leaves the previous code in use.
        _code = code;
        return true;
    }
}
