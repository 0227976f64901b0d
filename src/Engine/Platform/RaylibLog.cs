using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brakmoor.Engine.Platform;

/// <summary>raylib reports many failures only in its log. Errors go to the engine's log, warnings to an optional listener.</summary>
internal static unsafe class RaylibLog
{
    [ThreadStatic]
    private static Action<string>? _listener;

    static RaylibLog()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
    }

    /// <param name="listener">Called from within raylib, so it must not throw.</param>
    public static void ListenDuring(Action work, Action<string> listener)
    {
        _listener = listener;
        try
        {
            work();
        }
        finally
        {
            _listener = null;
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* format, sbyte* arguments)
    {
        if (_listener != null)
            _listener(Logging.GetLogMessage((nint)format, (nint)arguments));
        else if (level >= (int)TraceLogLevel.Error)
            EngineLog.Error(Logging.GetLogMessage((nint)format, (nint)arguments));
    }
}
