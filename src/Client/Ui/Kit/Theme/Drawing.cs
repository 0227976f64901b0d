using System.Collections.Concurrent;

namespace Brakmoor.Client.Ui.Kit;

/// <summary>The drawing primitives of the UI kit.</summary>
public static class Drawing
{
    /// <summary>The blur of an icon's halo, as a part of its size.</summary>
    private const float IconBlur = 1 / 15f;

    // Shapes are cached, because drawing must not allocate.
    private static readonly ConcurrentDictionary<(float Cut, float Round), PlateShape> Plates = [];
    private static readonly ConcurrentDictionary<(float Width, float Cut, float Gap, float Round), FrameShape> Frames = [];
    private static readonly ConcurrentDictionary<float, BarShape> Bars = [];
    private static readonly ConcurrentDictionary<float, DiscShape> Discs = [];
    private static readonly ConcurrentDictionary<(float Radius, float Width), RingShape> Rings = [];
    private static readonly ConcurrentDictionary<(string Name, float Size), (Shape Plain, Shape Halo)?> IconShapes = [];
    private static readonly ShadowShape SoftShadow = new();

    /// <param name="part">Clips the plate to this rectangle, for strips that follow its outline.</param>
    public static void Plate(this Pen pen, Rect area, Colour colour, float cut = 16, float round = 8, Rect? part = null) =>
        pen.Stretch(PlateOf(cut, round), area, colour, part);

    /// <summary>A plate with a vertical gradient.</summary>
    public static void ShadedPlate(this Pen pen, Rect area, Colour bottom, Colour top, float cut = 16, float round = 8) =>
        pen.Stretch(PlateOf(cut, round), area, bottom, top);

    /// <summary>A clockwise sector of a plate, measured in turns from the top.</summary>
    public static void SweptPlate(this Pen pen, Rect area, Colour colour, float turns) =>
        pen.Sector(PlateOf(16, 8), area, colour, 0, turns);

    /// <summary>An outline around a plate; a negative gap puts it inside.</summary>
    public static void Frame(this Pen pen, Rect area, Colour colour, float width = 4, float cut = 16, float gap = 0, float round = 8)
    {
        var shape = Frames.GetOrAdd((width, cut, gap, round), static it => new FrameShape(it.Width, it.Cut, it.Gap, it.Round));
        pen.Stretch(shape, area, colour);
    }

    /// <summary>Draws the focus ring if the control has the keyboard focus.</summary>
    public static void FocusRing(this Pen pen, Control control, float cut)
    {
        if (control.HasFocus)
            pen.Frame(pen.Area, Hue.Bone, 4, cut, 4);
    }

    /// <summary>The frame around the selected card.</summary>
    public static void SelectionFrame(this Pen pen, Rect area) => pen.Frame(area, Hue.Gorse, 6, gap: 4);

    public static void Bar(this Pen pen, Rect area, Colour colour, Rect? part = null) =>
        pen.Stretch(Bars.GetOrAdd(area.Height, static height => new BarShape(height)), area, colour, part);

    public static void Disc(this Pen pen, Vector2 centre, float radius, Colour colour) =>
        pen.Stamp(Discs.GetOrAdd(radius, static radius => new DiscShape(radius)), centre, colour);

    /// <summary>A ring segment, in degrees clockwise from the top.</summary>
    public static void Arc(this Pen pen, Vector2 centre, float radius, float width, float from, float to, Colour colour)
    {
        var ring = Rings.GetOrAdd((radius, width), static it => new RingShape(it.Radius, it.Width));
        pen.Sector(ring, Rect.Around(centre, ring.Size.X, ring.Size.Y), colour, from / 360, to / 360);
    }

    /// <summary>Four strokes that point at a centre, each with a dark rim that keeps it visible on sand and sky.</summary>
    public static void Ticks(this Pen pen, Vector2 centre, float distance, float length, float width, Colour colour)
    {
        foreach (var way in (ReadOnlySpan<Vector2>)[Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY])
        {
            var tick = Rect.Around(centre + way * distance, way.X == 0 ? width : length, way.X == 0 ? length : width);
            pen.Plate(tick.Inset(-2), Hue.Halo.Fade(colour.Opacity), 0, 4);
            pen.Plate(tick, colour, 0, 2);
        }
    }

    public static void Shadow(this Pen pen, Rect area) => pen.Stretch(SoftShadow, area.Move(0, -8), Hue.Ink.Fade(.45f));

    /// <summary>An icon of the sheet. One that does not exist is logged once and left out.</summary>
    public static void Icon(this Pen pen, string name, Vector2 centre, float size, Colour colour, Colour? halo = null)
    {
        if (IconShapes.GetOrAdd((name, size), static it => ShapesOf(it.Name, it.Size)) is not { } shapes)
            return;

        if (halo is { } shadow)
            pen.Stamp(shapes.Halo, centre, shadow.Fade(colour.Opacity));
        pen.Stamp(shapes.Plain, centre, colour);
    }

    private static PlateShape PlateOf(float cut, float round) =>
        Plates.GetOrAdd((cut, round), static it => new PlateShape(it.Cut, it.Round));

    private static (Shape Plain, Shape Halo)? ShapesOf(string icon, float size)
    {
        if (Icons.Sheet.Find(icon)?.At(new Vector2(size)) is { } shape)
            return (shape, new HaloShape(shape, size * IconBlur));

        EngineLog.Error($"There is no icon \"{icon}\".");
        return null;
    }
}
