using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Platform;

/// <summary>Finds functions of the system that not every machine has.</summary>
internal static class NativeCalls
{
    /// <summary>0 without the library, or with a version that lacks the function.</summary>
    public static nint Find(string library, string name) =>
        NativeLibrary.TryLoad(library, out nint loaded) && NativeLibrary.TryGetExport(loaded, name, out nint function) ? function : 0;
}
