/*
 * Fills and strokes fixed path data in flat colours, so that the parts of a figure merge into one
 * shape. Pine places and scales itself; for the other figures the caller moves the sketch first.
 * Contours filled together must run the same way where they overlap, and opposite ways where one
 * cuts the other.
 */
namespace Brakmoor.Client.Content;

/// <summary>Landscape silhouettes. Each is drawn with its base at the origin; y points down.</summary>
internal static class Silhouettes
{
    private const string PineOutline = "M0 -100L11 -70H6L18 -42H10L25 -12H3V0H-3V-12H-25L-10 -42H-18L-6 -70H-11Z";

    private const string StoneGate = "M-52 9L-48 -58L-30 -64L-24 9ZM14 9L18 -62L38 -58L42 9ZM-58 -56L-54 -78L46 -80L50 -56Z";
    private const string Shed = "M-150 0V-44L-96 -70L-42 -44V-30H10V0ZM-64 -50V-112H-54V-46Z";
    private const string WaterTower = "M34 -88V-128L60 -144L86 -128V-88Z";
    private const string TowerLegs = "M42 -88L32 0M78 -88L88 0M42 -88L83 -46H37L78 -88M37 -46L88 0M83 -46L32 0";

    /// <summary>
    /// The two contours on the second line run against the first, which makes them openings. They
    /// have to stay in the same string as the body.
    /// </summary>
    private const string Body = """
        M-206 -92L-200 -120L-92 -140L-52 -192H62L84 -150H186L200 -134V-100L186 -92L168 -122H84L58 -62H-56L-84 -116H-160L-182 -80H-206Z
        M-70 -142H-4V-180H-42ZM8 -142H68L52 -180H8Z
        """;

    /// <summary>
    /// The third contour runs the other way and overlaps the second, so one fill would cut a hole
    /// there. Vehicle therefore splits the text at each Z and fills the parts singly; each needs
    /// its own absolute M, and the text must end in Z.
    /// </summary>
    private const string Weapons = """
        M-24 -192V-206H44V-192ZM-50 -204L-60 -224L-44 -252H52L72 -236V-204Z
        M-50 -240H-120V-236H-196V-241H-226V-219H-196V-224H-120V-218H-50Z
        M96 -196L84 -240L178 -264L190 -220ZM124 -150V-210H146V-150Z
        """;

    private const string Struts = "M-122 -56L-60 -84M-122 -56L-104 -124M126 -56L62 -84M126 -56L110 -128M-200 -86L-222 -92V-116H-200";
    private const string Aerial = "M48 -250Q52 -300 70 -338";
    private const string Lights = "M-203 -103L-201 -115L-178 -119V-106ZM-38 -232H0V-226H-38Z";

    private const string Pole = "M-4 0V-270H4V0ZM-20 0L-12 -22H12L20 0Z";
    private const string Cloth = "M4 -264C40 -278 66 -246 122 -258L98 -226L120 -196C70 -184 42 -214 4 -200Z";

    public static void Pine(Sketch s, float x, float y, float height, Colour colour)
    {
        // The outline is 100 units high, so a height of 250 means a scale of 2.5.
        using var _ = s.At(x, y, scale: height / 100);
        s.Fill(PineOutline, colour);
    }

    public static void Stones(Sketch s, Colour colour) => s.Fill(StoneGate, colour);

    public static void Mill(Sketch s, Colour colour)
    {
        // Each string starts with its own M, so they can be joined. The contours all run
        // clockwise, so the chimney adds to the roof it overlaps.
        s.Fill(Shed + WaterTower, colour);
        s.Line(TowerLegs, colour, width: 3, isRound: false);
    }

    /// <summary>The vehicle faces left.</summary>
    public static void Vehicle(Sketch s, Colour colour, Colour lights)
    {
        // The negative angle dips the front: at x = -200 the figure sinks by about 7.
        using var _ = s.At(0, 0, degrees: -2);
        s.Fill(Body, colour);
        foreach (string part in Weapons.Split('Z', StringSplitOptions.RemoveEmptyEntries))
            s.Fill(part + 'Z', colour);
        s.Line(Struts, colour, width: 9, isRound: false);
        s.Line(Aerial, colour, width: 2.5f, isRound: false);
        Wheel(s, -122, -54, colour);
        Wheel(s, 126, -56, colour);
        s.Fill(Lights, lights);
    }

    public static void Flag(Sketch s, Colour colour, Colour cloth)
    {
        s.Fill(Cloth, cloth);
        s.Fill(Pole, colour);
    }

    private static void Wheel(Sketch s, float x, float y, Colour colour)
    {
        const int treads = 20;
        s.Disc(x, y, 50, colour);
        for (int tread = 0; tread < treads; tread++)
        {
            using var _ = s.At(x, y, degrees: tread * 360f / treads);
            // Each block reaches from 45 to 55 out from the hub, half inside the disc of 50, so no
            // gap shows.
            s.Box(-5, -55, 10, 10, colour);
        }
    }
}
