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
          --developer         enables the developer codes and tools
        """;

    /// <summary>For tests and tools that step the game by hand.</summary>
    public static LaunchOptions LocalState { get; } = new() { UsesLocalState = true };

    /// <summary>The options of the current game.</summary>
    public static LaunchOptions Current => ContainerHolder.Container.ResolveOptional<LaunchOptions>() ?? LocalState;

    /// <summary>Null for the usual folder.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The services to join, in place of the game's own.</summary>
    public ServerAddress? Server { get; init; }

    public bool IsDeveloper { get; init; }

    /// <summary>The game uses no services at all.</summary>
    public bool UsesLocalState { get; init; }

    /// <summary>Creates the profiles of new players, also in the game's own services.</summary>
    public DefaultStateFactory StateFactory { get; init; } = new();

    /// <summary>Returns null if the arguments are invalid.</summary>
    public static LaunchOptions? Parse(ReadOnlySpan<string> arguments) => arguments switch
    {
        [] => new LaunchOptions(),
        ["--developer", .. var rest] when Parse(rest) is { } options => options with { IsDeveloper = true },
        ["--data", { Length: > 0 } folder, .. var rest] when Parse(rest) is { } options =>
            options with { DataFolder = System.IO.Path.GetFullPath(folder) },
        ["--server", var text, .. var rest] when ServerAddress.TryParse(text, out var server) && Parse(rest) is { } options =>
            options with { Server = server },
        _ => null,
    };
}
