/*
 * Registers a pair of conversions for each of Colour, Rect and Bounds, one to vectors and one
 * back.
 */
namespace Brakmoor.Client.App;

/// <summary>Lets records hold the engine's value types, which the shared code does not know.</summary>
public sealed class MessagePackInitializationTask : AutoCompletedTask
{
    protected override void AutoCompletedRun()
    {
        FormatterResolver.Register<Colour, Vector4>(colour => colour.ToVector4(), Colour.FromFloats);
        // Both conversions must keep the order left, bottom, width, height.
        FormatterResolver.Register<Rect, Vector4>(
            rect => new Vector4(rect.Left, rect.Bottom, rect.Width, rect.Height), parts => new Rect(parts.X, parts.Y, parts.Z, parts.W));
        FormatterResolver.Register<Bounds, Vector3[]>(bounds => [bounds.Min, bounds.Max], BoundsBetween);
    }

    /// <summary>
    /// Null or any count other than two throws; the order is minimum, then maximum.
    /// </summary>
    private static Bounds BoundsBetween(Vector3[]? corners) =>
        corners is [var min, var max] ? new Bounds(min, max) : throw new RecordFormatException("Bounds need two corners.");
}
