using System.Runtime.InteropServices;
using Brakmoor.Services.Hosting;

if (args is ["--help"])
{
    Console.WriteLine(CommandLine.Usage);
    return 0;
}

ServicesOptions options;
try
{
    options = CommandLine.Parse(args);
}
catch (FormatException exception)
{
    Console.Error.WriteLine($"{exception.Message}\n\n{CommandLine.Usage}");
    return 2;
}

// Windows otherwise stretches the rooms' pauses of a millisecond to sixteen.
if (OperatingSystem.IsWindows())
    timeBeginPeriod(1);

using var stopRequested = new ManualResetEventSlim();
using var onInterrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, RequestStop);
using var onTerminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, RequestStop);

SharedCodeAppender.Install(options.Logger);
ServicesHost host;
try
{
    host = ServicesHost.Start(options);
}
catch (Exception exception)
{
    Console.Error.WriteLine($"The services cannot start: {exception.Message}");
    return 1;
}

using (host)
{
    ConsoleLogger.WriteLine($"Data folder: {options.DataFolder}");
    foreach (var address in host.Addresses)
        ConsoleLogger.WriteLine($"Players join with: --server \"{address}\"");
    ConsoleLogger.WriteLine($"Ports that must be open: TCP {options.HttpPort}, TCP {options.MatchmakerPort}, UDP {options.RoomsPort}");
    ConsoleLogger.WriteLine("For players on the internet, forward these ports in your router, and write its public address into their --server.");
    stopRequested.Wait();
}

ConsoleLogger.WriteLine("The services have stopped.");
return 0;

void RequestStop(PosixSignalContext signal)
{
    signal.Cancel = true;
    stopRequested.Set();
}

[DllImport("winmm")]
static extern uint timeBeginPeriod(uint milliseconds);
