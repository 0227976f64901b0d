/*
 * Shows one failure after another on the loading screen and compares the panel's texts. Known
 * kinds of failure must appear in words meant for the player, and the exception's own message only
 * where no kind fits.
 */
using Brakmoor.Client.App;
using SQLite;

namespace Brakmoor.Client.Tests.App;

public sealed class FailurePanelTests : WholeGameTest
{
    [Fact]
    public void Only_a_fault_of_the_program_shows_its_exception()
    {
        (Exception Failure, string Shown)[] cases =
        [
            (SQLiteException.New(SQLite3.Result.IOError, "raw"), TextOf("Error/DiskFull/Title")),
            (new InvalidOperationException("raw", new IOException("raw", 28)), TextOf("Error/DiskFull/Title")),
            (new UnauthorizedAccessException("raw"), TextOf("Error/FolderNotWritable/Hint", Game.DataFolder)),
            (new TimeoutException("raw"), TextOf("Error/TimedOut/Title")),
            (new TaskFailedException(FailureText.RoomLost, "raw"), TextOf("Error/RoomLost/Message")),
            (new InvalidOperationException("raw"), "raw"),
        ];

        // Every exception carries the message "raw", so a leak shows in any case. The second case
        // hides the full disk in an inner exception, which has to be found there.
        foreach (var (failure, shown) in cases)
        {
            LoadingScreen.Show(Game.World).ShowFailure(LoadingText.SceneFailed, null, failure, new WayOut(LoadingText.TryAgain, () => { }));
            Game.Step();

            string[] texts = [.. Game.World.Find<FailurePanel>()!.SceneObject.AllBelow<Text>().Select(text => text.Value)];
            Assert.Contains(shown, texts);
            Assert.Equal(shown == "raw", texts.Contains("raw"));
        }
    }
}
