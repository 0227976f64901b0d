using Brakmoor.Client.App;
using Brakmoor.Client.Ui.Framework;
using CommonProtocol.Constants;
using MorvelLib.ClientConfig;
using MorvelLib.SaveSystem;
using MorvelLib.SharedLogicBase;
using MorvelLib.SharedLogicClient;
using MorvelLib.UI;
using SQLite;

namespace Brakmoor.Client.Tests.Backend;

public sealed class SaveTests : WholeGameTest
{
    private const string Database = "database.sqlite";
    private const string RefuseToSave = "create trigger Full before insert on UserProfile begin select raise(abort, 'Full.'); end";
    private const string AllowToSave = "drop trigger Full";

    private int _serialAtStart;
    private byte[] _stateAtStart = [];

    public static TheoryData<string, string> Damages => new()
    {
        { "overwritten", "database.sqlite.damaged" },
        { "cut off", "database.sqlite.damaged" },
        { "one letter of the state", "profile.damaged" },
    };

    private ISharedLogic Rules => Game.Get<ISharedLogic>();

    private IStorage Storage => Game.Get<IStorage>();

    private static CommandProcessor Processor => SharedLogicCommand.CommandProcessor;

    [Fact]
    public void Progress_is_there_after_closing_even_if_no_frame_came_after_it()
    {
        Game.Get<Config>().CommandsSyncTimeout = 600;
        Earn();
        byte[] state = Rules.SerializedState;

        Restart();

        Assert.Equal(state, _stateAtStart);
        Assert.False(Storage.IsHaveAnyCommands);
    }

    [Theory, InlineData(0), InlineData(100)]
    public void A_killed_game_goes_on_from_its_last_whole_save(int unwrittenBytes)
    {
        var random = new Random(1);
        List<byte[]> shown = [];
        for (int frame = 0; frame < 20; frame++)
        {
            PlayerScript.DoAnything(random);
            Earn();
            Game.Step();
            shown.Add(Rules.SerializedState);
        }

        var (file, journal) = (ReadInUse(Database), ReadInUse(Database + "-wal"));
        Earn();
        Game.Close();
        File.WriteAllBytes(PathOf(Database), file);
        File.WriteAllBytes(PathOf(Database + "-wal"), journal[..^unwrittenBytes]);
        Restart();

        Assert.Equal(shown[unwrittenBytes == 0 ? ^1 : ^2], _stateAtStart);
    }

    [Theory, MemberData(nameof(Damages))]
    public void A_damaged_save_is_reported_and_set_aside_and_a_new_player_starts(string damage, string keptAs)
    {
        SharedLogicCommand.AccountInfoModule.SetUsername("Marigold", userAction: true);
        Game.Close();
        byte[] bytes = File.ReadAllBytes(PathOf(Database));
        if (damage == "overwritten")
            bytes.AsSpan(0, 200).Fill(7);
        else if (damage == "cut off")
            bytes = bytes[..(bytes.Length / 2)];
        else
            bytes.AsSpan()[bytes.AsSpan().LastIndexOf("Marigold"u8)]++;
        File.WriteAllBytes(PathOf(Database), bytes);

        Restart(findsNotice: true);

        Assert.Contains("damaged and was set aside", Assert.Single(Game.Log.TakeErrors()));
        Assert.True(File.Exists(PathOf(keptAs)));
        Assert.Equal(0, _serialAtStart);
    }

    [Fact]
    public void A_save_that_cannot_be_read_fails_the_start_and_is_left_as_it_is()
    {
        byte[] state = Rules.SerializedState;
        Game.Close();
        using (var other = new SQLiteConnection(PathOf(Database)))
        {
            other.ExecuteScalar<string>("pragma locking_mode = exclusive");
            other.Execute("begin exclusive");
            Game.Start().RunUntil(() => Game.World.Find<FailurePanel>() != null).Close();
        }

        Assert.Contains(nameof(LoginTask), Assert.Single(Game.Log.TakeErrors()));
        Restart();
        Assert.Equal(state, _stateAtStart);
    }

    [Fact]
    public void A_failed_save_leaves_no_half_reports_no_success_and_is_tried_again()
    {
        StoreCommands();
        int successes = 0;
        Processor.OnSyncFinished += () => successes++;
        using var other = new SQLiteConnection(PathOf(Database));
        other.Execute(RefuseToSave);

        Earn();
        Earn();
        Game.RunFor(3);
        Assert.Contains("operating with storage", Assert.Single(Game.Log.TakeErrors()));
        Assert.Equal((0, false), (successes, Storage.IsHaveAnyCommands));

        other.Execute(AllowToSave);
        Game.RunFor(1.1f);
        Assert.Equal(1, successes);
        Assert.Equal(Rules.SerializedState, Storage.UserProfile);
        Assert.Equal([null, Rules.GetStateControlHash()], Storage.GetAllCommands().Select(command => command.Hash));
    }

    [Fact]
    public void While_saving_fails_every_screen_says_so_and_quitting_warns_of_the_loss()
    {
        using var other = new SQLiteConnection(PathOf(Database));
        other.Execute(RefuseToSave);
        Earn();
        Game.Step(2);
        Assert.Equal(TextOf("Error/SaveFailed/Unknown"), Game.World.Find<GenericStatusMessage>()?.Message);

        Game.World.Input.Feed.Tap(Key.Escape);
        Game.RunFor(1);
        Player.Click("Loading/TryAgain");
        Game.RunFor(1);
        string loss = TextOf("Menu/LeaveGameWindow/NotSaved", $"{Game.Time.GetLocalNow():HH:mm}");
        Assert.Contains(loss, Game.World.FindAll<Text>().Select(text => text.Value));

        other.Execute(AllowToSave);
        Game.RunFor(1.1f);
        Assert.Contains(TextOf("Menu/LeaveGameWindow/Description"), Game.World.FindAll<Text>().Select(text => text.Value));
        Assert.Null(Game.World.Find<GenericStatusMessage>());
        Game.Log.TakeErrors();
    }

    [Fact]
    public void Closing_the_window_asks_only_while_something_is_unsaved_and_only_once()
    {
        Assert.True(Game.World.Application.MayCloseWindow());

        using var other = new SQLiteConnection(PathOf(Database));
        other.Execute(RefuseToSave);
        Earn();
        Assert.False(Game.World.Application.MayCloseWindow());
        Assert.NotNull(Game.World.Find<NotificationDialogWindow>());
        Assert.True(Game.World.Application.MayCloseWindow());
        Game.Log.TakeErrors();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_data_folder_that_is_deleted_during_the_game_is_written_again(bool savesAfterwards)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows does not delete open files.");
        SharedLogicCommand.AccountInfoModule.SetUsername("Marigold", userAction: true);
        Game.Step(2);

        Assert.True(SpinWait.SpinUntil(TryDeleteDataFolder, TimeSpan.FromSeconds(10)));
        if (savesAfterwards)
            Earn();
        Game.RunFor(1);
        byte[] state = Rules.SerializedState;
        Game.Log.TakeErrors();   // another file may have been deleted while it was being written
        Restart();

        Assert.Equal(state, _stateAtStart);
    }

    [Fact]
    public void A_save_that_fails_as_the_window_is_closed_is_tried_again_by_itself()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows does not delete open files.");
        Assert.True(SpinWait.SpinUntil(TryDeleteDataFolder, TimeSpan.FromSeconds(10)));
        File.WriteAllText(Game.DataFolder, "A file is in the way of the folder.");
        Assert.False(Game.World.Application.MayCloseWindow());

        File.Delete(Game.DataFolder);
        Game.RunFor(1.1f);
        Assert.True(File.Exists(PathOf(Database)));
        Game.Log.TakeErrors();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Stored_commands_that_the_state_has_not_seen_are_replayed_unless_one_is_missing(bool hasGap)
    {
        StoreCommands();
        Earn();
        Game.Step();
        byte[] older = Rules.SerializedState;
        Earn();
        Earn();
        Earn();
        Game.Step();
        byte[] newer = Rules.SerializedState;
        new LocalSave(Storage).Write(older, []);
        if (hasGap)
            Storage.RemoveCommandsRange(Rules.CommandSerialNumber - 1, Rules.CommandSerialNumber - 1);

        Restart();

        Assert.Equal(hasGap ? older : newer, _stateAtStart);
        Assert.Equal(hasGap ? 1 : 0, Game.Log.TakeErrors().Length);
        Assert.False(Storage.IsHaveAnyCommands);
    }

    [Fact]
    public void After_a_command_has_thrown_nothing_is_saved_and_a_restart_is_offered()
    {
        byte[] lastGood = Rules.SerializedState;
        Earn();

        Assert.Throws<InvalidOperationException>(() => SharedLogicCommand.UpgradeModule.UpgradeItem("nobody's"));
        Assert.Throws<InvalidOperationException>(Earn);
        Game.RunFor(1);
        Assert.Contains("CRITICAL EXCEPTION IN SHARED LOGIC", Assert.Single(Game.Log.TakeErrors()));
        Player.Click("Error/SharedLogicException/Restart");
        Game.RunUntil(() => Game.World.Application.WantsToRestart, seconds: 2);

        Restart();
        Assert.Equal(lastGood, _stateAtStart);
    }

    // Fails while the game is writing another file into it.
    private bool TryDeleteDataFolder()
    {
        try
        {
            Directory.Delete(Game.DataFolder, recursive: true);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    private static void Earn() => PlayerScript.Give(ItemsConstants.CurrencySoft, 10);

    private void StoreCommands() => Game.Get<Config>().MergeWith("""{ "UseLocalState": false, "EnableOfflineSharedLogic": true }""");

    private string PathOf(string file) => System.IO.Path.Combine(Game.DataFolder, file);

    private byte[] ReadInUse(string file)
    {
        using var stream = new FileStream(PathOf(file), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        byte[] bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Notes the state before the commands of the start-up change it.</summary>
    private void Restart(bool findsNotice = false)
    {
        Game.Start().RunUntil(() => Game.Container.IsRegistred<SignalBus>());
        Game.Get<SignalBus>().Subscribe<LoadingStepSignal>(NoteState, this);
        if (findsNotice)
        {
            Game.RunUntil(() => Game.World.Find<NotificationDialogWindow>() != null).RunFor(1);
            Player.Click("Menu/Dialog/Ok");
        }

        Game.RunTo(SceneType.Menu);

        void NoteState(LoadingStepSignal step)
        {
            if (step.StepName == LoadingStepSignal.SharedLogic)
            {
                _serialAtStart = Rules.CommandSerialNumber;
                _stateAtStart = Rules.SerializedState;
            }
        }
    }
}
