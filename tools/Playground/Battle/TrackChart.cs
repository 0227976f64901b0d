/*
 * Draws the recorded tracks of all given battles into one picture with two square halves and
 * writes it to a file. Save sets the scale from the map's reach, and Draw paints the ground first
 * and the tracks over it, once for each half. Both halves use the same Place, and a shift of the
 * canvas between them moves the second to the right.
 */
using Brakmoor.Engine.Navigation;
using Brakmoor.Testing;
using Gameplay.AI.Tasks.Data;
using SkiaSharp;

namespace Brakmoor.Playground;

/// <summary>
/// The bots' tracks over the drivable ground, north at the top: on the left by team, with a ring wherever one got stuck;
/// on the right by purpose (green to a point, red fighting, yellow fleeing, grey roaming).
/// </summary>
internal sealed class TrackChart(float metresAcross)
{
    private const int Side = 1000;

    /// <summary>This many samples in one place count as stuck.</summary>
    private const int StuckLooks = 8;

    /// <param name="reach">How far the map reaches from the origin.</param>
    public static void Save(string path, BotBattle[] battles, float reach) => new TrackChart(2 * reach + 10).Draw(path, battles);

    private void Draw(string path, BotBattle[] battles)
    {
        BotTrack[] tracks = [.. battles.SelectMany(battle => battle.Watch.Tracks)];
        // The more tracks there are, the fainter each is, so that crowded places do not fill up:
        // 100 tracks give 90, 16 or fewer give the upper limit of 220, and from 5625 on it stays
        // at 12.
        byte opacity = (byte)MathX.Clamp(900 / MathF.Sqrt(tracks.Length), 12, 220);
        using var surface = SKSurface.Create(new SKImageInfo(2 * Side, Side));
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.Black);

        // The ground of the first battle serves for all, so there must be at least one battle, and
        // all should be on the same map.
        DrawGround(canvas, battles[0].Ground);
        DrawTracks(canvas, tracks, (track, _) => (track.Team == 0 ? SKColors.DeepSkyBlue : SKColors.OrangeRed).WithAlpha(opacity));
        DrawStandstills(canvas, tracks);

        // Everything drawn from here on lands in the right half. The rings must therefore be drawn
        // before it.
        canvas.Translate(Side, 0);
        DrawGround(canvas, battles[0].Ground);
        DrawTracks(canvas, tracks, (_, point) => ColourOf(point.Reason).WithAlpha(opacity));

        using var picture = surface.Snapshot();
        using var file = picture.Encode();
        File.WriteAllBytes(path, file.ToArray());
    }

    /// <summary>
    /// The origin falls in the middle, and Y is turned over because a canvas counts downwards. With
    /// a reach of 95 the width is 200 metres, and the point (50, 50) lands at (750, 250).
    /// </summary>
    private SKPoint Place(Vector2 metres) => new(Side * (0.5f + metres.X / metresAcross), Side * (0.5f - metres.Y / metresAcross));

    private static SKColor ColourOf(MovePointType? reason) => reason switch
    {
        MovePointType.ControlPoint => SKColors.LimeGreen,
        MovePointType.Combat => SKColors.Red,
        MovePointType.Escape => SKColors.Yellow,
        _ => SKColors.Silver,
    };

    private void DrawGround(SKCanvas canvas, NavMesh? ground)
    {
        using var paint = new SKPaint { Color = new SKColor(45, 48, 45) };
        // Without a ground the comparison with null is false, and nothing is drawn.
        for (int polygon = 0; polygon < ground?.PolygonCount; polygon++)
            canvas.DrawVertices(SKVertexMode.TriangleFan, [.. ground.CornersOf(polygon).Select(Place)], null, paint);
    }

    private void DrawTracks(SKCanvas canvas, BotTrack[] tracks, Func<BotTrack, TrackPoint, SKColor> colour)
    {
        using var paint = new SKPaint { IsAntialias = true, StrokeWidth = 1.5f };
        foreach (var track in tracks)
        {
            // Joins each point to the next in the colour of the earlier one. A track with fewer
            // than two points leaves no line.
            foreach (var (from, to) in track.Points.Zip(track.Points.Skip(1)))
            {
                paint.Color = colour(track, from);
                canvas.DrawLine(Place(from.Position.XZ()), Place(to.Position.XZ()), paint);
            }
        }
    }

    private void DrawStandstills(SKCanvas canvas, BotTrack[] tracks)
    {
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, Color = SKColors.White };
        // Equal, not at least: a count that runs on past eight gives one ring and not another for
        // each further sample.
        foreach (var point in tracks.SelectMany(track => track.Points).Where(point => point.LooksInPlace == StuckLooks))
            canvas.DrawCircle(Place(point.Position.XZ()), radius: 6, paint);
    }
}
