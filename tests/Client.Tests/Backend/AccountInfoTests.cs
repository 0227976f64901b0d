using Brakmoor.Client.Ui.Framework;
using Menu.UserInfoManagement;

namespace Brakmoor.Client.Tests.Backend;

public sealed class AccountInfoTests : WholeGameTest
{
    private AccountInfoService Account => Game.Get<AccountInfoService>();

    [Fact]
    public void A_pause_ends_a_session_and_does_not_count_as_play()
    {
        Game.RunFor(10);
        var played = Account.InGameTime;

        Game.World.Application.SetPaused(true);
        Game.Time.Skip(TimeSpan.FromHours(1));
        Game.RunFor(2);
        Game.World.Application.SetPaused(false);

        Assert.Equal(2, Account.CurrentSessionNumber);
        Assert.InRange(Account.InGameTime, played - TimeSpan.FromSeconds(1.1), played);
    }

    [Fact]
    public void A_good_name_is_announced_and_a_bad_one_is_refused_in_a_dialog()
    {
        List<string> announced = [];
        Game.Get<SignalBus>().Subscribe<UserNameChangedSignal>(signal => announced.Add(signal.NewName), this);

        Account.ChangeNickname("Marigold", byUser: true);
        Account.ChangeNickname("x", byUser: true);
        Game.Step();

        Assert.Equal(["Marigold"], announced);
        Assert.Equal("Marigold", Account.Nickname);
        Assert.NotNull(Game.World.Find<NotificationDialogWindow>());
    }
}
