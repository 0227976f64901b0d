using System.Net;

namespace Brakmoor.Services.Hosting;

/// <summary>The options of the services when they run alone.</summary>
internal static class CommandLine
{
    public const string Usage = """
        Runs the Brakmoor services for several players, until Ctrl+C.

          --data <folder>          where profiles, the certificate and backend.json are kept
          --bind <address[:port]>  the IP address to listen on (default: all), and the HTTPS port (default: 50626)
          --help                   this text
        """;

    private static string DefaultDataFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "BrakmoorServices");

    /// <exception cref="FormatException">An argument is invalid. The message says why.</exception>
    public static ServicesOptions Parse(string[] arguments)
    {
        var options = ServicesOptions.Standalone(DefaultDataFolder, new ConsoleLogger(TimeProvider.System), TimeProvider.System);
        foreach (string[] option in arguments.Chunk(2))
        {
            options = option switch
            {
                ["--data", { Length: > 0 } folder] => options with { DataFolder = Path.GetFullPath(folder) },
                ["--bind", var text] => Bind(options, text),
                [var name and ("--data" or "--bind"), ..] => throw new FormatException($"{name} needs a value."),
                _ => throw new FormatException($"There is no option \"{option[0]}\"."),
            };
        }

        return options;
    }

    private static ServicesOptions Bind(ServicesOptions options, string text) => IPEndPoint.TryParse(text, out var bind)
        ? options with { BindAddress = bind.Address, HttpPort = bind.Port == 0 ? options.HttpPort : bind.Port }
        : throw new FormatException($"--bind needs an IP address of this machine, and \"{text}\" is not an IP address.");
}
