using Brakmoor.Shared.Backend;
using MorvelLib.SharedLogic;

namespace Brakmoor.Client.Core;

/// <summary>How the game was started. By default it runs its own services.</summary>
public sealed record LaunchOptions
{
    public const string Usage = """
        Starts Brakmoor.

          --server <address>  plays on the services at this address, as they print it; it must use https or be on this machine
          --data <folder>     where progress and settings are kept
          --mouse-dpi <dpi>   the dots per inch of the mouse, if it aims too fast or too slowly; the usual is 800
          --developer         enables the developer codes and tools

        F11 or Alt+Enter switches to full screen and back.
        """;

    private const int UsualMouseDpi = 800, MinMouseDpi = 50, MaxMouseDpi = 100_000;

    /// <summary>For tests and tools that step the game by hand.</summary>
    public static LaunchOptions LocalState { get; } = new() { UsesLocalState = true };

    /// <summary>The options of the current game.</summary>
    public static LaunchOptions Current => ContainerHolder.Container.ResolveOptional<LaunchOptions>() ?? LocalState;

    /// <summary>Null for the usual folder.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The services to join, in place of the game's own.</summary>
    public ServerAddress? Server { get; init; }

    /// <summary>How much of the captured mouse's movement counts, so that mice with other resolutions turn the view as fast.</summary>
    public float MouseSpeed { get; init; } = 1;

    public bool IsDeveloper { get; init; }

    /// <summary>The game uses no services at all.</summary>
    public bool UsesLocalState { get; init; }

    /// <summary>Creates the profiles of new players, also in the game's own services.</summary>
    public DefaultStateFactory StateFactory { get; init; } = new();

    /// <exception cref="FormatException">An argument is invalid. The message says why.</exception>
    public static LaunchOptions Parse(ReadOnlySpan<string> arguments) => arguments switch
    {
        [] => new LaunchOptions(),
        ["--developer", .. var rest] => Parse(rest) with { IsDeveloper = true },
        ["--data", { Length: > 0 } folder, .. var rest] => Parse(rest) with { DataFolder = System.IO.Path.GetFullPath(folder) },
        ["--server", { Length: > 0 } text, .. var rest] => Parse(rest) with { Server = ParseServer(text) },
        ["--mouse-dpi", { Length: > 0 } text, .. var rest] => Parse(rest) with { MouseSpeed = UsualMouseDpi / (float)ParseMouseDpi(text) },
        ["--data" or "--server" or "--mouse-dpi", ..] => throw new FormatException($"{arguments[0]} needs a value."),
        _ => throw new FormatException($"There is no option \"{arguments[0]}\"."),
    };

    private static int ParseMouseDpi(string text) => int.TryParse(text, out int dpi) && dpi is >= MinMouseDpi and <= MaxMouseDpi
        ? dpi
        : throw new FormatException($"A mouse has {MinMouseDpi} to {MaxMouseDpi} dots an inch, not \"{text}\".");

    private static ServerAddress ParseServer(string text) => ServerAddress.TryParse(text, out var server)
        ? server
        : throw new FormatException($"""
            The server's address is wrong: {text}
            Copy it whole, as the services print it: from "https://" to the last of the 64 characters after "#".
            """);
}
