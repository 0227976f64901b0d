/*
 * Copies the first of the user's preferred languages out of CoreFoundation into a managed string;
 * on null, Desktop.Language goes on to the environment variables.
 */
using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Platform;

/// <summary>Reads the user's language from macOS.</summary>
internal static unsafe class MacLocale
{
    private const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";
    private const uint Utf8 = 0x08000100;

    /// <summary>Returns a tag such as "pt-BR", or null if the user has set no language.</summary>
    public static string? PreferredLanguage()
    {
        // In bytes, including the closing zero. A longer tag makes the read fail and gives null,
        // not a cut-off tag.
        const int MaxLength = 64;
        nint languages = CFLocaleCopyPreferredLanguages();
        if (languages == 0)
            return null;

        byte* name = stackalloc byte[MaxLength];
        bool isRead = CFArrayGetCount(languages) > 0 && CFStringGetCString(CFArrayGetValueAtIndex(languages, 0), name, MaxLength, Utf8) != 0;
        // The array is ours to release, but its string is only borrowed from it, so this must
        // follow the copy into the buffer.
        CFRelease(languages);
        return isRead ? Marshal.PtrToStringUTF8((nint)name) : null;
    }

    [DllImport(CoreFoundation)]
    private static extern nint CFLocaleCopyPreferredLanguages();

    [DllImport(CoreFoundation)]
    private static extern nint CFArrayGetCount(nint array);

    [DllImport(CoreFoundation)]
    private static extern nint CFArrayGetValueAtIndex(nint array, nint index);

    /// <summary>
    /// The result is CoreFoundation's one-byte Boolean; .NET would marshal a bool as four bytes.
    /// </summary>
    [DllImport(CoreFoundation)]
    private static extern byte CFStringGetCString(nint text, byte* buffer, nint size, uint encoding);

    [DllImport(CoreFoundation)]
    private static extern void CFRelease(nint handle);
}
