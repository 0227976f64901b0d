using System.Runtime.InteropServices;

namespace Brakmoor.Services.Hosting;

/// <summary>How many connections each of the two TCP ports may have. A process that runs out of file handles is aborted by .NET.</summary>
internal static class ConnectionLimit
{
    private const int Min = 16, Max = 2048;

    /// <summary>For everything else. Idle services have some 170 open.</summary>
    private const ulong ReservedHandles = 256;

    public static int PerPort { get; } = (int)Math.Clamp((Math.Max(MaxHandles, ReservedHandles) - ReservedHandles) / 2, Min, Max);

    private static ulong MaxHandles
    {
        get
        {
            // Windows has no such limit.
            int openFiles = OperatingSystem.IsMacOS() ? 8 : 7;
            return !OperatingSystem.IsWindows() && getrlimit(openFiles, out var limit) == 0 ? limit.Current : ulong.MaxValue;
        }
    }

    [DllImport("libc")]
    private static extern int getrlimit(int resource, out ResourceLimit limit);

    private readonly record struct ResourceLimit(nuint Current, nuint Max);
}
