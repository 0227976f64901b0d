/*
 * Damages tables in a game's data folder, runs the repair and compares the files and the log with
 * what was there before. The game itself is not started: only its folder and log are used. The
 * repair in the constructor brings the folder into a good state, and emptying the log there leaves
 * each test with its own errors only.
 */
using Brakmoor.Client.App;

namespace Brakmoor.Client.Tests.App;

public sealed class ContentRepairTests : IDisposable
{
    private readonly RunningGame _game = new();

    public ContentRepairTests()
    {
        Repair();
        _game.Log.Take();
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("definitions/Chests.json", """[{ "Id": "che""")]
    [InlineData("definitions/Chests.json", "[]")]
    [InlineData("definitions/Items.json", """[{ "Colour": "red" }]""")]
    [InlineData("localization/Hangar.json", "[null]")]
    [InlineData("stats/growth.json", "[1, 2]")]
    [InlineData("icons.json", "{}")]
    public void A_damaged_table_is_set_aside_and_put_back_while_an_edited_one_stays(string table, string damage)
    {
        string original = Read(table);
        Write(table, damage);
        // One added space keeps the JSON valid but changes the text, so a repair that replaced
        // every table differing from the shipped one would be caught.
        string edited = Edit("definitions/BotNames.json", "[", "[ ");

        Repair();

        Assert.StartsWith($"{Path.GetFileName(table)} is damaged", Assert.Single(_game.Log.TakeErrors()));
        Assert.Equal((original, damage, edited), (Read(table), Read(table + ".damaged"), Read("definitions/BotNames.json")));
    }

    /// <summary>
    /// These tables remain well-formed JSON. Only the names in them are wrong, which shows up when
    /// they are checked against what they refer to.
    /// </summary>
    [Theory]
    [InlineData("definitions/Chassis.json", "\"vehicle_", "\"lost_")]
    [InlineData("definitions/ChassisWeaponSlots.json", "\"Light\"", "\"Huge\"")]
    [InlineData("stats/weapons.json", "\"rocket\"", "\"lost\"")]
    public void Rows_that_are_lost_or_name_what_does_not_exist_are_damage_too(string table, string from, string to)
    {
        string original = Read(table);
        Edit(table, from, to);

        Repair();

        Assert.StartsWith($"{Path.GetFileName(table)} is damaged", Assert.Single(_game.Log.TakeErrors()));
        Assert.Equal(original, Read(table));
    }

    private void Repair() => ContentRepair.Run(_game.DataFolder, TimeProvider.System);

    private string Read(string table) => File.ReadAllText(Path.Combine(_game.DataFolder, table));

    private void Write(string table, string text) => File.WriteAllText(Path.Combine(_game.DataFolder, table), text);

    private string Edit(string table, string from, string to)
    {
        // A text that does not occur leaves the file as it was without any error, so the replaced
        // words must match the shipped tables.
        Write(table, Read(table).Replace(from, to));
        return Read(table);
    }
}
