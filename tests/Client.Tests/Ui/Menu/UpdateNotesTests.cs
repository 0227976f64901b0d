using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class UpdateNotesTests
{
    [Theory]
    [InlineData("1.25", "", "1.25")]
    [InlineData("1.26", "", "1.25")]
    [InlineData("1.26", "1.20", "1.25")]
    [InlineData("1.26", "1.25", null)]
    [InlineData("1.25", "1.30", null)]
    [InlineData("1.25", "1.25", null)]
    public void The_due_notes_are_this_versions_or_the_newest_missed_ones(string version, string lastSeen, string? due)
    {
        List<UpdateInfoDef> rows = [new() { Version = "1.20" }, new() { Version = "1.25" }, new() { Version = "next" }];

        Assert.Equal(due, UpdateInfoService.FindDueNotes(rows, version, lastSeen)?.Version);
    }

    [Fact]
    public void The_notes_appear_once_however_they_are_closed()
    {
        using var game = RunningGame.InMenu();
        SharedLogicCommand.AccountInfoModule.ApplicationVersionInfoViewed("0.9");
        game.IsNewPlayer = true;

        game.Start().RunUntil(() => game.World.Find<UpdateInfoWindow>() != null).RunTo(SceneType.Menu).CloseWindows();
        game.Start().RunTo(SceneType.Menu).RunFor(1);

        Assert.False(game.Get<UIWindowsService>().AnyWindow);
        Assert.Empty(game.Log.TakeErrors());
    }
}
