using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Platform;

/// <summary>Finds functions of the system that not every machine has.</summary>
internal static class NativeCalls
{
    /// <summary>Returns the function's address, or 0 if the library or the function is missing.</summary>
    public static nint Find(string library, string name) =>
        NativeLibrary.TryLoad(library, out nint loaded) && NativeLibrary.TryGetExport(loaded, name, out nint function) ? function : 0;
}
