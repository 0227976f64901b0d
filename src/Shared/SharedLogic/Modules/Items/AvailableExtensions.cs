/*
 * Decides whether a row is switched on, trying its text as a date first and as a yes-or-no word
 * only if that fails.
 */
using CommonProtocol.Sources.CommonProtocol.Extensions;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Reads the availability text of a row.</summary>
public static class AvailableExtensions
{
    /// <summary>
    /// A release moment equal to the current UTC time already counts as available.
    /// </summary>
    public static bool IsAvailable(this IAvailable row, TimeProvider clock) =>
        DateTimeExtensions.TryParseDateTime(row.Available, out var releaseDay)
            ? releaseDay <= clock.GetUtcNow().UtcDateTime
            : LenientText.ToBool(row.Available);
}
