/*
 * Checks the application object of a world that has no window: which addresses reach the browser,
 * in what order closing tells its listeners, and which sizes are taken over. A delegate takes the
 * place of the browser, so a test run opens no page.
 */
namespace Brakmoor.Engine.Tests.Platform;

public sealed class ApplicationTests : WorldTest
{
    [Theory]
    [InlineData("https://example.org/rules?page=1", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/bin/sh", false)]
    [InlineData("calc.exe", false)]
    [InlineData("--help", false)]
    public void Only_web_addresses_are_opened(string address, bool isOpened)
    {
        Uri? opened = null;
        World.Application.Browser = uri => opened = uri;
        Assert.Equal((isOpened, isOpened), (World.Application.OpenAddress(address), opened != null));
    }

    [Fact]
    public void Closing_pauses_then_quits_then_destroys_the_objects_even_if_a_listener_throws()
    {
        List<string> calls = [];
        World.Add(new Probe(calls, "probe"));
        // This listener is added before the recording one, so "paused True" in the list shows that
        // the exception did not stop the next listener. The exception is the one record in the
        // log.
        World.Application.PauseChanged += _ => throw new Exception();
        World.Application.PauseChanged += isPaused => calls.Add($"paused {isPaused}");
        World.Application.Quitting += () => calls.Add("quit");
        // Drops what adding the probe may have recorded, so that the list holds the shutdown
        // alone.
        calls.Clear();

        World.Dispose();
        Assert.Equal(["paused True", "quit", "probe disabled", "probe destroyed"], calls);
        Assert.Single(TakeLog());
    }

    [Fact]
    public void A_window_without_a_size_keeps_its_last_one()
    {
        World.Application.Resize(800, 600);
        World.Application.Resize(0, 0);
        Assert.Equal((800, 600), World.Application.ScreenSize);
    }
}
