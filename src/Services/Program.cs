using System.Runtime.InteropServices;
using Brakmoor.Services.Hosting;

if (args is ["--help"])
{
    Console.WriteLine(CommandLine.Usage);
    return 0;
}

if (CommandLine.Parse(args) is not { } options)
{
    Console.Error.WriteLine(CommandLine.Usage);
    return 2;
}

// Windows otherwise stretches the rooms' pauses of a millisecond to sixteen.
if (OperatingSystem.IsWindows())
    timeBeginPeriod(1);

using var stopRequested = new ManualResetEventSlim();
using var onInterrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, RequestStop);
using var onTerminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, RequestStop);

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
    Console.WriteLine($"Data folder: {options.DataFolder}");
    Console.WriteLine($"Players join with: --server \"{host.Address}\"");
    stopRequested.Wait();
}

Console.WriteLine("The services have stopped.");
return 0;

void RequestStop(PosixSignalContext signal)
{
    signal.Cancel = true;
    stopRequested.Set();
}

[DllImport("winmm")]
static extern uint timeBeginPeriod(uint milliseconds);
