/*
 * Tests the analytics file through a whole game: events are caused or sent, flushed, and read back
 * from the data folder. The cases cover muting, a file that cannot be written, the replacement of
 * full files, and a listener that throws.
 */
using Brakmoor.Client.Analytics;
using CommonProtocol.Constants;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;

namespace Brakmoor.Client.Tests.Analytics;

public sealed class AnalyticsFileTests : AnalyticsTest
{
    private string FilePath => System.IO.Path.Combine(Game.DataFolder, AnalyticsFile.Name);

    private AnalyticsFile Outlet => (AnalyticsFile)Game.Get<IAnalyticsOutlet>();

    [Fact]
    public void While_muted_nothing_is_added_even_by_the_next_start()
    {
        Game.Get<DeveloperService>().UsePromocode(DeveloperService.LockAnalyticsCommand);
        // Taken after the mute command, so whatever was recorded before it is part of the
        // baseline.
        int lines = AnalyticsEntry.ReadAll(Game).Count;

        PlayerScript.Give(ItemsConstants.CurrencySoft, 5);
        Restart();
        Assert.Equal(lines, AnalyticsEntry.ReadAll(Game).Count);

        Game.Get<DeveloperService>().UsePromocode(DeveloperService.UnlockAnalyticsCommand);
        PlayerScript.Give(ItemsConstants.CurrencySoft, 7);
        Game.Step();
        Assert.Equal("7", Events("currency_change")[^1]["amount"]);
    }

    [Fact]
    public void An_unwritable_file_costs_one_log_line()
    {
        Game.Close();
        File.Delete(FilePath);
        // A directory under the file's name makes opening it for writing fail.
        Directory.CreateDirectory(FilePath);

        Restart();
        Outlet.Flush();

        Assert.Single(Game.Log.Take(), record => record.Message.Contains(AnalyticsFile.Name));
    }

    [Fact]
    public void Only_the_two_newest_files_are_kept()
    {
        // Two such entries take four fifths of a file and a third would not fit. Five sends thus
        // pair up as 1 and 2, 3 and 4, then 5 alone; the first pair is gone at the end.
        string twoFifthsOfAFile = new('x', (int)AnalyticsFile.MaxBytes * 2 / 5);
        for (int number = 1; number <= 5; number++)
        {
            Outlet.Send("test", AnalyticsKind.Event, $"{number}", ("filler", twoFifthsOfAFile));
            Outlet.Flush();
        }

        Assert.Equal(["5"], AnalyticsEntry.ReadAll(Game).Select(entry => entry.Name));
        Assert.Equal(2, File.ReadLines(System.IO.Path.Combine(Game.DataFolder, AnalyticsFile.FormerName)).Count());
    }

    [Fact]
    public void A_fault_in_an_integration_does_not_reach_the_other_listeners()
    {
        bool isHeard = false;
        Game.Get<SignalBus>().Subscribe<ItemsDisassembledSignal>(_ => isHeard = true, this);

        // The null makes a listener that reads the items throw; the single logged error below
        // confirms that it did.
        Fire(new ItemsDisassembledSignal(null!));

        Assert.True(isHeard);
        Assert.Single(Game.Log.TakeErrors());
    }
}
