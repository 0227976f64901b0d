/*
 * Builds the tracked suspension as scene objects: a centre with wheel markers and one mesh per
 * side. Create places the markers first, because each track then picks those of its own side,
 * gives them wheel views and hands these to its track view and bogie. The meshes come from
 * VehicleMeshes under a name per side, and their recipe runs once per level of detail, with fewer
 * parts when far. Belt links and wheel spokes are both laid by Run along a closed loop of points,
 * and the same loop length sets the speed of the links.
 */
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Engine.Modelling;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>
/// The suspension with tracks. Each side is one mesh, which rocks with its invisible wheels; its links, and the spokes of its road
/// wheels, are animated by the material's offset.
/// </summary>
internal static class Tracks
{
    private const int Links = 44, Spokes = 9;
    private const float Middle = 1, Width = 0.52f, RoadWheelRadius = 0.3f, EndWheelRadius = 0.26f, Belt = 0.04f;

    /// <summary>
    /// Side view, with X along the vehicle and Y as height. Both are mirrored in X for the other
    /// end.
    /// </summary>
    private static readonly Vector2 LastRoadWheel = new(1.24f, -0.43f), EndWheel = new(1.62f, -0.19f);

    /// <summary>
    /// Runs from the ground up around the front: from (1.24, -0.75) under the last road wheel to
    /// (1.62, 0.09) on top of the end wheel. Half the belt is added to each radius, so that links
    /// centred on this line rest on the wheels.
    /// </summary>
    private static readonly Vector2[] Nose =
    [
        .. Forms.Arc(LastRoadWheel, RoadWheelRadius + Belt / 2, -90, -50, 3),
        .. Forms.Arc(EndWheel, EndWheelRadius + Belt / 2, -50, 90, 6),
    ];

    /// <summary>
    /// Reversing the mirrored half keeps the points in one direction around the loop. The top run
    /// joins the halves, and the ground run from last point to first is implied.
    /// </summary>
    private static readonly Vector2[] Loop = [.. Nose, .. Nose.Reverse().Select(point => point with { X = -point.X })];

    public static SceneObject Create()
    {
        var centre = new CenterPosition();
        var markers = AddMarkers(centre);
        TankTrackView left = AddTrack(centre, markers, Side.Left), right = AddTrack(centre, markers, Side.Right);
        // Comes after both tracks, since the search for renderers finds just what already hangs
        // below the centre.
        var suspension = new SceneObject
        {
            Components =
            [
                new TankSuspensionView { LeftTrack = left, RightTrack = right, TrackRenderers = centre.SceneObject.AllBelow<Renderer>() },
                new VehicleTankTransforms { CenterPosition = centre, TankWheelsPositions = markers, TrackViews = [left, right] },
            ],
            Children = [centre],
        };
        return Paintwork.Finish(suspension, Livery.Primer);
    }

    /// <summary>Marks the wheels that carry a tracked vehicle, on a platform or on the suspension.</summary>
    public static TankWheelPosition[] AddMarkers(CenterPosition centre)
    {
        // Kept as an array because it is walked twice, and each marker must meet the station it
        // was made from.
        var stations = Frame.Stations(SuspensionType.suspension_tank).ToArray();
        TankWheelPosition[] markers =
            [.. stations.Select(station => new TankWheelPosition { Number = station.Number, WheelSide = station.Side })];
        foreach (var (station, marker) in stations.Zip(markers))
            centre.SceneObject.AddChild(station.Carry(marker));
        return markers;
    }

    private static TankTrackView AddTrack(CenterPosition centre, TankWheelPosition[] markers, Side side)
    {
        TankWheelView[] wheels =
            [.. markers.Where(marker => marker.WheelSide == side).Select(marker => marker.SceneObject.AddComponent<TankWheelView>())];
        float circumference = MathF.Tau * Frame.WheelRadius;
        // The coefficient is the number of links that pass in one turn of a wheel. The loop is
        // about 8.41 long, so 44 links have a pitch of about 0.191.
        var view = new TankTrackView
        {
            TrackWheelViews = wheels, WheelCircumference = circumference, TrackSpeedCoeff = circumference / (Length(Loop) / Links),
        };
        var mesh = VehicleMeshes.Get($"track/{side}", model => Build(model, side), isBelowBody: true);
        centre.SceneObject.AddChild(
            new SceneObject($"Track{side}") { Components = [view, new TrackBogie(wheels), new MeshRenderer(mesh)] });
        return view;
    }

    private static void Build(MeshBuilder model, Side side)
    {
        // The recipe describes the side at +x; the left one is its mirror image.
        using (model.At(Matrix4x4.CreateScale(side == Side.Left ? -1 : 1, 1, 1)))
        {
            BuildBelt(model);
            model.Of(Surfaces.Dark).Box(Middle - 0.1f, -0.3f, 0, 0.2f, 0.3f, 3.2f, 0);
            foreach (float z in Forms.Steps(-1, 1, model.IsFar ? 2 : 3))
                model.Of(Surfaces.Gunmetal).Rail(0.09f, new(0.3f, -0.12f, z), new(Middle - 0.1f, -0.26f, z));
            // Five wheels from -1.24 to 1.24 stand 0.62 apart, which leaves 0.02 between wheels of
            // radius 0.3.
            foreach (float z in Forms.Steps(-LastRoadWheel.X, LastRoadWheel.X, 5))
                BuildWheel(model, LastRoadWheel with { X = z }, RoadWheelRadius, Surfaces.Main, Width * 0.8f);
            foreach (float z in Forms.Steps(-EndWheel.X, EndWheel.X, model.IsFar ? 0 : 2))
                BuildWheel(model, EndWheel with { X = z }, EndWheelRadius, Surfaces.Steel, Width * 0.55f);
        }
    }

    private static void BuildBelt(MeshBuilder model)
    {
        if (model.IsFar)
        {
            // The slab ends at x = 1.156, short of the road wheels' faces at 1.208, so that these
            // still show.
            model.Of(Surfaces.Dark).Extrude(Axis.X, Loop, Middle - Width / 2, Middle + Width * 0.3f, 0);
            return;
        }

        Run(model, Middle, Loop, Links, link =>
        {
            link.Of(Surfaces.Gunmetal).Box(0, 0, 0, Width, Belt, 0.165f, 0);
            link.Of(Surfaces.Dark).Taper(0, -0.035f, 0, Width * 0.86f, 0.04f, 0.06f, Width * 0.96f, 0.09f, 0, 0);
        });
    }

    private static void BuildWheel(MeshBuilder model, Vector2 place, float radius, Surface disc, float width)
    {
        float face = Middle + width / 2;
        if (!model.IsFar)
            model.Of(Surfaces.Rubber).Drum(Axis.X, Middle, place.Y, place.X, radius, width, 0, sides: 18);
        using (model.At(face, place.Y, place.X, roll: -90))
            model.Of(disc).Lathe([new(radius * 0.82f, 0), new(radius * 0.76f, 0.025f), new(radius * 0.3f, 0.02f), new(0, 0.08f)], 0, 18);

        // The arc ends where it began, so one more point is made than needed and the last is
        // dropped, or two spokes would coincide.
        Vector2[] circle = [.. Forms.Arc(place, radius * 0.55f, -90, 270, Spokes + 1).SkipLast(1)];
        Run(model, face + 0.022f, circle, Spokes, hole => hole.Of(Surfaces.Dark).Box(0, 0, 0, 0.012f, 0.07f, 0.055f, 0));
    }

    // A hair more than the exact pitch keeps rounding from adding a link.
    private static void Run(MeshBuilder model, float x, Vector2[] loop, int count, Action<MeshBuilder> link) =>
        model.Track(x, loop, Length(loop) / count * 1.001f, link);

    /// <summary>
    /// The modulo adds the closing stretch from the last point to the first, which for the belt is
    /// the 2.48 on the ground.
    /// </summary>
    private static float Length(Vector2[] loop) => loop.Select((point, i) => Vector2.Distance(point, loop[(i + 1) % loop.Length])).Sum();
}
