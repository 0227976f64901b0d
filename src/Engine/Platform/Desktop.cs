using System.Runtime.InteropServices;
using System.Runtime.Intrinsics.X86;
using System.Text;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Platform;

/// <summary>What differs between the desktop systems.</summary>
public static class Desktop
{
    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "Basic Render"];

    /// <summary>Whether a window can be opened at all.</summary>
    public static bool HasDisplay => !OperatingSystem.IsLinux() || XServer.IsThere;

    /// <summary>Returns the current user's data folder for a program.</summary>
    public static string DataFolder(string program) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), program);

    /// <summary>Shows a message box on Windows, where a program with a window has no console to print to.</summary>
    public static void Alert(string title, string message)
    {
        const uint WarningIcon = 0x30;
        if (OperatingSystem.IsWindows())
            _ = MessageBoxW(0, message, title, WarningIcon);
    }

    /// <summary>
    /// Ends the process at once, while other threads are still at work. Environment.Exit would first unload the native libraries
    /// that those threads use, and can crash.
    /// </summary>
    public static void EndProcess(int exitCode)
    {
        if (OperatingSystem.IsWindows())
            Environment.Exit(exitCode);

        DeleteRuntimeFiles();
        ExitUnix(exitCode);
    }

    /// <summary>Returns the processor's brand string, or its architecture if it has none.</summary>
    public static string ProcessorName()
    {
        const int HighestLeaf = unchecked((int)0x80000000), FirstBrandLeaf = HighestLeaf + 2, LastBrandLeaf = HighestLeaf + 4;
        if (!X86Base.IsSupported || (uint)X86Base.CpuId(HighestLeaf, 0).Eax < unchecked((uint)LastBrandLeaf))
            return RuntimeInformation.OSArchitecture.ToString();

        var name = new StringBuilder();
        for (int leaf = FirstBrandLeaf; leaf <= LastBrandLeaf; leaf++)
        {
            var (a, b, c, d) = X86Base.CpuId(leaf, 0);
            name.Append(Encoding.ASCII.GetString(MemoryMarshal.AsBytes<int>([a, b, c, d])));
        }
        return name.ToString().Trim(' ', '\0');
    }

    /// <summary>Queries the system's language, because the game runs in the invariant culture. Defaults to English.</summary>
    internal static string Language()
    {
        // The user's locale would be the format of dates and numbers, which many set apart from the language.
        if (OperatingSystem.IsWindows())
        {
            char[] name = new char[85];
            int length = LCIDToLocaleName(GetUserDefaultUILanguage(), name, name.Length, 0);
            return length > 1 ? new string(name, 0, length - 1) : "en";
        }

        // Programs that are started from the Finder get no LANG.
        if (OperatingSystem.IsMacOS() && MacLocale.PreferredLanguage() is { } preferred)
            return preferred;

        // As in "de_DE.UTF-8"; the first of these may hold a list.
        string locale = (Setting("LANGUAGE") ?? Setting("LC_ALL") ?? Setting("LC_MESSAGES") ?? Setting("LANG") ?? "")
            .Split(':', '.', '@')[0];
        return locale is "" or "C" or "POSIX" ? "en" : locale.Replace('_', '-');
    }

    /// <summary>Asks the driver of the open window for its name.</summary>
    internal static bool DrawsInSoftware() => SoftwareRenderers.Any(OpenGl.RendererName.Contains);

    /// <summary>Deletes the debugger's connections, which .NET leaves in the temporary folder if its exit handlers do not run.</summary>
    private static void DeleteRuntimeFiles()
    {
        try
        {
            foreach (string kind in (string[])["clr-debug-pipe", "dotnet-diagnostic"])
                foreach (string file in Directory.GetFiles(Path.GetTempPath(), $"{kind}-{Environment.ProcessId}-*"))
                    File.Delete(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"The files of the debugger's connections remain. {exception.Message}");
        }
    }

    private static string? Setting(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    [DllImport("libc", EntryPoint = "_exit")]
    private static extern void ExitUnix(int exitCode);

    [DllImport("user32", CharSet = CharSet.Unicode)]
    private static extern int MessageBoxW(nint owner, string text, string caption, uint type);

    [DllImport("kernel32")]
    private static extern ushort GetUserDefaultUILanguage();

    [DllImport("kernel32", CharSet = CharSet.Unicode)]
    private static extern int LCIDToLocaleName(uint locale, [Out] char[] name, int length, uint flags);
}
