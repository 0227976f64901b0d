using Brakmoor.Client.Ui.Menu;
using Menu.UserInfoManagement;
using MorvelLib.SaveSystem;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogicClient;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;
using S;
using SQLite;
using LegacyStorage = MorvelLib.SaveSystem.FileSystemStorage.Storage;

namespace Brakmoor.Client.Tests.Backend;

public sealed class OwnServicesTests : BackendTest
{
    private const string Database = "database.sqlite", BackendDatabase = "services/backend.sqlite", Key = "account.key";

    public static MatrixTheoryData<string[], double?> Losses => new([[Database], [BackendDatabase], [Key], [Database, Key]], [null, 0.5, 0]);

    [Fact]
    public void A_save_from_before_the_backend_keeps_its_player_and_its_progress()
    {
        Game.Launch = LaunchOptions.LocalState;
        Start();
        Earn();
        var before = (Rules.PlayerId, Brass);

        Game.Launch = new LaunchOptions();
        Start();
        Sync();
        Assert.Equal(before, (Rules.PlayerId, Brass));
    }

    [Theory, MemberData(nameof(Losses))]
    public void Progress_survives_while_one_copy_of_the_save_is_intact(string[] files, double? keptShare)
    {
        Start();
        Earn();
        var before = (Rules.PlayerId, Brass);
        Game.Close();

        foreach (string file in files)
        {
            byte[] bytes = File.ReadAllBytes(PathOf(file));
            File.Delete(PathOf(file));
            if (keptShare != null)
                File.WriteAllBytes(PathOf(file), bytes[..(int)(bytes.Length * keptShare)]);
        }

        Start();
        Sync();
        Assert.Equal(before, (Rules.PlayerId, Brass));
        Assert.Equal(keptShare == null ? 0 : files.Length, Game.Log.TakeErrors().Length);
    }

    [Fact]
    public void A_countdown_that_ran_out_while_the_machine_slept_is_over_within_a_second()
    {
        Start();
        bool isOver = false;
        Game.World.Add(new Countdown()).StartUntil(Game.Get<SharedTime>().Now.AddHours(2), () => isOver = true);

        Game.Time.Sleep(TimeSpan.FromHours(2));
        Game.RunFor(1);

        Assert.True(isOver);
    }

    [Fact]
    public void A_changed_letter_in_the_backends_copy_does_not_replace_the_intact_save()
    {
        Start();
        SharedLogicCommand.AccountInfoModule.SetUsername("Marigold", userAction: true);
        Sync();
        Game.Close();
        using (var backend = new SQLiteConnection(PathOf(BackendDatabase)))
        {
            byte[] profile = backend.ExecuteScalar<byte[]>("select Profile from Players");
            profile[profile.AsSpan().IndexOf("Marigold"u8)]++;
            backend.Execute("update Players set Profile = ?", profile);
        }

        Start();
        Sync();
        Assert.Equal("Marigold", Game.Get<AccountInfoService>().Nickname);
        Assert.Contains("is damaged", Assert.Single(Game.Log.TakeErrors()));
    }

    [Fact]
    public void The_player_is_told_where_a_damaged_save_is_if_no_copy_restores_it_until_they_have_read_it()
    {
        Start();
        Game.Close();
        File.Delete(PathOf(BackendDatabase));
        File.WriteAllText(PathOf(Database), "This is not a database, but it is long enough to be taken for a damaged one.");

        WaitFor(Game.Start(), PathOf(Database + ".damaged"));
        WaitFor(Game.Start(), PathOf(Database + ".damaged"));
        Player.Click("Menu/Dialog/Ok");
        Game.RunTo(SceneType.Menu);
        Assert.Single(Game.Log.TakeErrors());
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_promo_code_pays_once_whether_or_not_its_command_was_sent(bool isSent)
    {
        Start();
        Sync();
        long before = Brass;
        Game.Get<DeveloperService>().UsePromocode(" moorland ");
        Assert.Equal(PromoCodeResponseCode.ALREADY, Redeem(PromoCode));
        Game.RunUntil(() => Brass > before);
        if (isSent)
            Sync();

        Start();
        Assert.Equal(PromoCodeResponseCode.ALREADY, Redeem(PromoCode));
        Assert.Equal(before + PromoGift, Brass);
    }

    [Fact]
    public void A_refused_batch_ends_the_run_but_costs_no_progress()
    {
        Start();
        SharedLogicCommand.PromoModule.UsePromo("forged", "add_item", "currency_soft,1");
        long brass = Brass;
        WaitFor(Game, "Error/Hashmismatch/Title");
        Player.Click("Loading/Quit");
        Assert.True(Game.World.Application.WantsToQuit);
        Assert.Contains("Can't validate promo code", Game.Log.TakeErrors()[0]);

        Start();
        Sync();
        Assert.Equal(brass, Brass);
    }

    [Fact]
    public void A_refusal_ends_the_run_even_if_the_save_cannot_be_read_at_that_moment()
    {
        Start();
        Sync();
        SharedLogicCommand.PromoModule.UsePromo("forged", "add_item", "currency_soft,1");
        Game.Step();
        using var other = new SQLiteConnection(PathOf(Database));
        other.Execute("alter table Command rename to Elsewhere");

        WaitFor(Game, "Error/Hashmismatch/Title");
        Assert.True(SharedLogicCommand.CommandProcessor.BlockedUntilGameRestart);
        other.Execute("alter table Elsewhere rename to Command");
        Game.Log.TakeErrors();
    }

    [Fact]
    public void A_promo_code_pays_once_even_if_its_batch_was_refused()
    {
        Start();
        Sync();
        Game.Get<DeveloperService>().UsePromocode(
            PromoCode, _ => SharedLogicCommand.PromoModule.UsePromo("forged", "add_item", "currency_soft,1"));
        WaitFor(Game, "Error/Hashmismatch/Title");
        Assert.NotEmpty(Game.Log.TakeErrors());

        Start();
        long brass = Brass;
        Assert.Equal(PromoCodeResponseCode.ALREADY, Redeem(PromoCode));
        Assert.Equal(brass, Brass);
    }

    [Fact]
    public void The_backend_arrives_at_the_state_of_a_busy_player()
    {
        Start();
        var random = new Random(3);
        for (int frame = 0; frame < 150; frame++)
        {
            PlayerScript.DoAnything(random);
            Game.Step();
        }

        Sync();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Only_a_developer_can_wipe_the_progress(bool isDeveloper)
    {
        Game.Launch = new LaunchOptions { IsDeveloper = isDeveloper };
        Start();
        long atFirst = Brass;
        Earn();
        Game.CloseWindows().Get<DeveloperService>().UsePromocode("[wipe_progress]");
        Game.RunFor(1);
        if (isDeveloper)
            Player.Click("Menu/Dialog/Ok");

        Game.Start().RunTo(isDeveloper ? SceneType.Tutorial1 : SceneType.Menu);
        Sync();
        Assert.Equal(isDeveloper, Brass == atFirst);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_legacy_save_or_its_backup_is_taken_over_once_with_the_intact_head_of_its_command_log(bool isDamaged)
    {
        Start();
        Sync();
        byte[] state = Rules.SerializedState;
        Earn();
        var expected = (Rules.PlayerId, Brass);
        var commands = Game.Get<IStorage>().GetAllCommands();
        Game.Close();
        DeleteSaves();

        var preferences = new Preferences(Game.DataFolder);
        var legacy = new LegacyStorage(Game.DataFolder, preferences) { UserProfile = state };
        commands.ForEach(legacy.AddCommand);
        if (isDamaged)
        {
            legacy.UserProfile = state;
            File.WriteAllBytes(legacy.SavePath, state[..^1]);
        }
        File.AppendAllBytes(legacy.DiskLogPath, [40, 0, 0, 0, 1, 2]);
        preferences.Save();

        Start();
        Sync();
        Assert.Equal(expected, (Rules.PlayerId, Brass));
        string[] errors = Game.Log.TakeErrors();
        Assert.Equal(isDamaged ? 2 : 1, errors.Length);
        Assert.Contains("cut off", errors[^1]);

        Game.Close();
        DeleteSaves();
        Start();
        Assert.NotEqual(expected.PlayerId, Rules.PlayerId);

        void DeleteSaves()
        {
            File.Delete(PathOf(Database));
            File.Delete(PathOf(BackendDatabase));
        }
    }

    [Fact]
    public void Services_that_cannot_start_stop_the_game_with_an_explanation()
    {
        File.WriteAllText(PathOf("services"), "A file is in the way of the folder.");

        WaitFor(Game.Start(), "Error/ServicesFailed/Message");
        Player.Click("Loading/TryAgain");
        Assert.True(Game.World.Application.WantsToRestart);
        Assert.Single(Game.Log.TakeErrors());
    }

    [Fact]
    public void A_second_game_finds_the_data_folder_taken_until_the_first_has_ended()
    {
        using (var first = new DataFolderLock(Game.DataFolder))
        using (var second = new DataFolderLock(Game.DataFolder))
            Assert.Equal((false, true), (first.IsTaken, second.IsTaken));

        using var third = new DataFolderLock(Game.DataFolder);
        Assert.False(third.IsTaken);
    }
}
