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

    /// <summary>Returns null if the arguments are invalid.</summary>
    public static ServicesOptions? Parse(string[] arguments)
    {
        var options = ServicesOptions.Standalone(DefaultDataFolder, new ConsoleLogger(TimeProvider.System), TimeProvider.System);
        foreach (string[] option in arguments.Chunk(2))
        {
            if (option is ["--data", { Length: > 0 } folder])
                options = options with { DataFolder = Path.GetFullPath(folder) };
            else if (option is ["--bind", var text] && IPEndPoint.TryParse(text, out var bind))
                options = options with { BindAddress = bind.Address, HttpPort = bind.Port == 0 ? options.HttpPort : bind.Port };
            else
                return null;
        }

        return options;
    }
}
