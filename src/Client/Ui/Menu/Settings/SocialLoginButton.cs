/*
 * Keeps one settings button in step with a social login provider that may be absent. OnStart
 * resolves the provider, and SetupSocialLoginButton picks the caption and the click handler from
 * its link state. A click opens a confirm window; accepting it runs SignIn or SignOut, and both
 * end in Report, which sets the button up again and queues a notification.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Login;

namespace UI.Menu.Settings;

/// <summary>Signs the player in to the social account, or out of it, after asking. Disabled if there is no such account.</summary>
public sealed class SocialLoginButton : Button
{
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private SocialLoginProvider? _SocialLoginProvider;

    protected override void OnStart()
    {
        base.OnStart();
        this.Inject();
        // An optional resolve gives null when no provider is registered, which leads to the
        // disabled state.
        _SocialLoginProvider = ContainerHolder.Container.ResolveOptional<SocialLoginProvider>();
        SetupSocialLoginButton();
    }

    private void SetupSocialLoginButton()
    {
        if (_SocialLoginProvider is not { } provider)
        {
            IsDisabled = true;
            Text = "Settings/Profile/SocialLoginNotAvailable";
            return;
        }

        IsDisabled = false;
        Text = provider.IsLinked ? "Settings/Profile/SocialLoginButtonEnabled" : "Settings/Profile/SocialLoginButtonDisabled";
        // The handler is chosen here and not at the click, so this setup must run again whenever
        // the link state changes.
        Clicked = provider.IsLinked
            ? () => Ask("Menu/Dialog/SocialSignOutWindow", () => SignOut(provider))
            : () => Ask("Menu/Dialog/SocialEnableWindow", () => SignIn(provider));
    }

    private void Ask(string textPrefix, Action onAccept) => _UIWindowsService.OpenConfirmWindow(
        onAccept, _Localization.Get($"{textPrefix}/Message"), $"{textPrefix}/Hint", $"{textPrefix}/Title");

    private void SignIn(SocialLoginProvider provider)
    {
        // Blocks a second login while this one is pending; the setup in Report enables the button
        // again.
        IsDisabled = true;
        provider.SocialLoginAvailable = true;
        provider.Prepare(interactive: true);
        provider.Login(success => Report(success ? "Login/Social/Notification/Success" : "Login/Social/Notification/Failed", success));
    }

    private void SignOut(SocialLoginProvider provider) =>
        provider.SignOut(success => Report("Login/Social/Notification/Unlinked", success));

    private void Report(string key, bool success)
    {
        // The answer may arrive after the button is destroyed; the notification is still sent
        // then.
        if (this.IsAlive())
            SetupSocialLoginButton();

        var icon = success ? MenuNotificationIconType.Success : MenuNotificationIconType.Fail;
        _SignalBus.FireSignal(new EnqueueNotificationSignal(new MenuNotificationDescriptor(_Localization.Get(key), icon)));
    }
}
