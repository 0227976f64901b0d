/*
 * Runs the game as a process of its own on an Xvfb screen and judges it by its exit code and its
 * output. StartScreen supplies the display name, StartGame hands it over in the environment, and
 * AssertEnds waits for the end. Both kinds of process pass through Start, which records them so
 * that Dispose can end them.
 */
using System.ComponentModel;
using System.Diagnostics;

namespace Brakmoor.Client.Tests.App;

/// <summary>The program itself, on a display that fails it. Skipped where no virtual screen can be started.</summary>
public sealed class DisplayTests : IDisposable
{
    private const string NoWindow = "No window could be opened";

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(90);

    private readonly DirectoryInfo _data = Directory.CreateTempSubdirectory("brakmoor");
    private readonly List<Process> _processes = [];

    public void Dispose()
    {
        foreach (var process in _processes)
        {
            process.Kill();
            // Kill does not wait for the process to be gone, and the game could still be using the
            // data folder that is deleted below.
            process.WaitForExit();
            process.Dispose();
        }
        _data.Delete(recursive: true);
    }

    /// <summary>
    /// An empty display name, a display that nobody serves, and a working screen whose driver
    /// reports too old a version must all end alike.
    /// </summary>
    [Theory, InlineData("DISPLAY", ""), InlineData("DISPLAY", ":987"), InlineData("MESA_GL_VERSION_OVERRIDE", "2.1")]
    public void Without_a_display_or_with_an_old_driver_it_says_so_and_ends(string setting, string value)
    {
        var game = StartGame(StartScreen().Name, (setting, value));

        AssertEnds(game, exitCode: 1, NoWindow);
    }

    [Fact]
    public void When_the_display_is_lost_it_says_so_and_ends_in_order()
    {
        var (screen, name) = StartScreen();
        var game = StartGame(name);
        // Waits until the game is drawing, so that the display is lost in mid-run and not during
        // the start. The loop also ends if the output does.
        while (game.StandardOutput.ReadLine() is { } line && !line.StartsWith("first picture", StringComparison.Ordinal)) { }

        // The shell's kill asks Xvfb to terminate, whereas Process.Kill would end it by force.
        using (var stop = Process.Start("/bin/sh", ["-c", $"kill {screen.Id}"]))
            stop.WaitForExit();

        AssertEnds(game, exitCode: 0, "The connection to the display is lost");
    }

    private static void AssertEnds(Process game, int exitCode, string words)
    {
        Assert.True(game.WaitForExit(Patience));
        string output = game.StandardOutput.ReadToEnd();
        Assert.True(game.ExitCode == exitCode, $"The game has ended with {game.ExitCode}. Its output:\n{output}");
        Assert.Single(output.Split('\n'), line => line.StartsWith(words, StringComparison.Ordinal));
    }

    private (Process Screen, string Name) StartScreen()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "It takes Linux.");
        try
        {
            // With -displayfd Xvfb picks a free display number and writes it to its output once it
            // is ready. Reading that line therefore both waits for the screen and gives its name,
            // such as ":5".
            var screen = Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 1280x720x24") { RedirectStandardError = true });
            return (screen, $":{screen.StandardOutput.ReadLine()}");
        }
        catch (Win32Exception)
        {
            // Skip ends the test by throwing; the statement after it only satisfies the compiler.
            Assert.Skip("It takes Xvfb.");
            throw;
        }
    }

    private Process StartGame(string display, params (string Name, string Value)[] settings)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Game).Assembly.Location]);
        // Later entries overwrite earlier ones, so a DISPLAY given by a test wins over the one
        // prepended here.
        foreach (var (name, value) in settings.Prepend(("DISPLAY", display)).Prepend(("XDG_DATA_HOME", _data.FullName)))
            start.Environment[name] = value;
        return Start(start);
    }

    private Process Start(ProcessStartInfo start)
    {
        start.RedirectStandardOutput = true;
        _processes.Add(Process.Start(start)!);
        return _processes[^1];
    }
}
