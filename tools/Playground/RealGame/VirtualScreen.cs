using System.Buffers.Binary;
using System.Diagnostics;
using SkiaSharp;

namespace Brakmoor.Playground.RealGame;

/// <summary>A screen with a window manager, a keyboard and a mouse, without any hardware. It takes Xvfb, openbox and xdotool.</summary>
internal sealed class VirtualScreen : IDisposable
{
    public const int Width = 1366, Height = 768;

    private const int HeaderFields = 25, ColourMapEntryBytes = 12;

    private readonly DirectoryInfo _memory = Directory.CreateTempSubdirectory("screen-");
    private readonly Process _server, _windowManager;
    private readonly string _display;

    public VirtualScreen()
    {
        string[] arguments = ["-displayfd", "1", "-screen", "0", $"{Width}x{Height}x24", "-fbdir", _memory.FullName, "-nolisten", "tcp"];
        _server = Process.Start(new ProcessStartInfo("Xvfb", arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        _server.BeginErrorReadLine();
        _display = $":{_server.StandardOutput.ReadLine()}";
        _windowManager = Start("openbox");
    }

    /// <summary>Starts a program that opens its windows here.</summary>
    public Process Start(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = _display;
        var process = Process.Start(start)!;
        process.BeginErrorReadLine();
        return process;
    }

    /// <summary>Presses keys, clicks and moves, in xdotool's words.</summary>
    public void Do(params string[] actions)
    {
        using var hand = Start("xdotool", actions);
        hand.WaitForExit();
        if (hand.ExitCode != 0)
            throw new IOException($"xdotool {string.Join(' ', actions)} has failed.");
    }

    /// <summary>Returns what the screen shows now, in the server's own pixel format.</summary>
    public SKBitmap Look()
    {
        // The server keeps its memory in an X window dump: a header of big-endian numbers, a colour map, and the rows.
        Span<byte> dump = File.ReadAllBytes(System.IO.Path.Combine(_memory.FullName, "Xvfb_screen0"));
        Span<int> header = stackalloc int[HeaderFields];
        for (int i = 0; i < HeaderFields; i++)
            header[i] = BinaryPrimitives.ReadInt32BigEndian(dump[(i * sizeof(int))..]);
        int headerBytes = header[0], rowBytes = header[12], colours = header[19];
        var rows = dump[(headerBytes + colours * ColourMapEntryBytes)..];

        var picture = new SKBitmap(Width, Height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        var pixels = picture.GetPixelSpan();
        for (int y = 0; y < Height; y++)
            rows.Slice(y * rowBytes, picture.RowBytes).CopyTo(pixels[(y * picture.RowBytes)..]);
        return picture;
    }

    public void Dispose()
    {
        foreach (var process in new[] { _windowManager, _server })
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }

        _memory.Delete(recursive: true);
    }
}
