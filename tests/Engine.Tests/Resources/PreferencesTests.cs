/*
 * Checks that preferences survive from one run to the next, and what happens when their file can't
 * be read or written. Each test works in a temporary folder of its own, and a new Preferences on
 * the same folder plays the part of the next run.
 */
namespace Brakmoor.Engine.Tests.Resources;

public sealed class PreferencesTests : WorldTest
{
    private readonly TemporaryFolder _folder = new();

    public override void Dispose()
    {
        _folder.Dispose();
        base.Dispose();
    }

    [Fact]
    public void What_was_set_is_there_in_the_next_run()
    {
        // Nothing calls Save here: disposing the world has to write the file.
        using (var first = new World(_folder.Path))
        {
            first.Preferences.Set("Slot", -2);
            first.Preferences.Set("Name", "Wren \"ö\"");
        }

        var second = new Preferences(_folder.Path);
        // "Name" holds text, so asking for it as a number gives the fallback of 5.
        Assert.Equal((-2, "Wren \"ö\"", 5), (second.GetInt("Slot"), second.GetText("Name"), second.GetInt("Name", 5)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"Slot\": \"2\", ")]
    [InlineData("[1]")]
    public void A_damaged_file_is_reported_and_set_aside(string text)
    {
        File.WriteAllText(_folder.File("preferences.json"), text);

        Assert.False(new Preferences(_folder.Path).Has("Slot"));
        Assert.Single(TakeLog());
        Assert.Equal([_folder.File("preferences.json.damaged")], Directory.GetFiles(_folder.Path));
    }

    [Fact]
    public void A_save_that_fails_says_so_leaves_no_draft_and_is_made_up_for()
    {
        var preferences = new Preferences(_folder.Path);
        preferences.Set("Slot", 1);
        // A folder with the file's name blocks the write. GetFiles leaves folders out, so the
        // check below would find only a forgotten draft.
        var obstacle = Directory.CreateDirectory(_folder.File("preferences.json"));
        Assert.False(preferences.Save());
        Assert.Single(TakeLog());
        Assert.Empty(Directory.GetFiles(_folder.Path));

        obstacle.Delete();
        Assert.True(preferences.Save());
        Assert.Equal(1, new Preferences(_folder.Path).GetInt("Slot"));
    }
}
