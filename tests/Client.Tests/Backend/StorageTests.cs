using MorvelLib.SaveSystem;
using MorvelLib.SaveSystem.SQLiteStorage;

namespace Brakmoor.Client.Tests.Backend;

public sealed class StorageTests : GameTest
{
    private readonly Storage _storage = new(path: null);

    public override void Dispose()
    {
        _storage.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_new_storage_holds_nothing()
    {
        Assert.True(_storage is { IsHaveAnyCommands: false, FirstCommandSerial: 0, LastCommandSerial: 0, IsStorageEmpty: true });
        Assert.Equal("none", _storage.GetString("PlayerId", "none"));
    }

    [Fact]
    public void A_range_of_commands_is_removed_and_the_others_keep_their_order()
    {
        foreach (int serial in (int[])[9, 3, 8, 4, 7, 5, 6])
            _storage.AddCommand(new Command { SerialNumber = serial });

        Assert.Equal(3, _storage.RemoveCommandsRange(5, 7));
        Assert.Equal([3, 4, 8, 9], _storage.GetAllCommands().Select(command => command.SerialNumber));
    }

    [Fact]
    public void A_command_comes_back_as_it_was_stored_and_is_not_overwritten()
    {
        var command = new Command { SerialNumber = 1, SharedLogicCrc = uint.MaxValue, Hash = -5, Timestamp = long.MaxValue };
        _storage.AddCommand(command);

        _storage.AddCommand(command with { Hash = null });

        Assert.Contains("AddCommand: ", Assert.Single(TakeErrors()));
        Assert.Equal([command], _storage.GetAllCommands());
    }
}
