/*
 * Scripts three films as cues on a timeline in seconds. Each film method opens a ScenarioBuilder
 * with a length, adds moves, shots, lines and kills at film times, and returns the built scenario.
 * Shots must join up: each begins where the last one ends, and the final one ends at the film's
 * length, so moving a cut means changing the cues on both sides of it. Helpers turn a distance
 * along a road, or a table of spots, into cues for the player, who is index 0, and the clan,
 * indexes 1 to 5.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Render.Effects;
using static Brakmoor.Client.Content.FirstBattleMarks;

namespace Brakmoor.Client.Tutorials;

/// <summary>The first battle's three films. Vehicles are teleported only at cuts. A line takes about six seconds.</summary>
internal static class FirstBattleScenarios
{
    public const byte Allies = 0, Enemies = 1;
    private const float ConvoySpeed = 15;

    /// <summary>The enemies that the barrel destroys, the nearest first.</summary>
    public static readonly byte[] Victims = [0, 1, 3, 5, 4];

    private static MapPlan Plan => FirstBattlePlan.Map;

    /// <summary>
    /// Index 1 waits in front at 110 along the road and index 5 at the back at 78.
    /// </summary>
    private static Cue[] WaitingAllies => Clan(index => On(Plateau.HaulRoad, 118 - index * 8));

    /// <summary>
    /// Clan indexes start at 1 and the table at 0, hence the shift; the table needs at least five
    /// spots.
    /// </summary>
    private static Cue[] AlliesInLine => Clan(index => AllyLine[index - 1]);

    private static Cue[] CorneredEnemies => [.. Cornered.Select((spot, index) => new Cue(Enemies, (byte)index, spot))];

    /// <summary>The convoy crosses the moor and splits at the fork; the player goes on alone through the gateway.</summary>
    public static TutorialScenario Opening()
    {
        var film = new ScenarioBuilder(Plan, length: 18);
        // The player goes from 66 to 120, and the clan, which starts at 60 down to 36, to 112 down
        // to 80.
        film.Send(0, Convoy(lead: 120, gap: 8));
        film.Teleport(0, ConvoySpeed, Convoy(lead: 66, gap: 6));
        film.Film(0, 3.5f, new Shot(new(-79, 15, -88), new(2, 7, -4), 62) { LastTarget = new(0, 1.5f, -4), PansWithPlayer = true });
        film.Say(0.6f, 1);

        // Puts the convoy back where it stood at 0, so the closer shot covers the same stretch of
        // road again.
        film.Teleport(3.5f, ConvoySpeed, Convoy(lead: 66, gap: 6));
        film.Film(3.5f, 7, new Shot(new(7, 1.2f, 10), new(0, 1, -2), 42)
        {
            LastEye = new(8.5f, 1.8f, 6), PansWithPlayer = true, RidesWithPlayer = true,
        });

        // The convoy splits here: the player stays on the moor road, while the clan turns up on
        // the haul road. Each clan vehicle has 72 to cover, index 1 from 38 to 110, so they keep
        // their gap of 8.
        film.Send(7, [Player(On(Plateau.MoorRoad, 111)), .. WaitingAllies]);

        // Where the player's car comes to rest, short of the gateway. It would otherwise turn back to where it was sent.
        film.Send(9, Player(On(Plateau.MoorRoad, 115)));
        film.Teleport(7, ConvoySpeed, [Player(On(Plateau.MoorRoad, 88)), .. Clan(index => On(Plateau.HaulRoad, 46 - index * 8))]);
        film.Film(7, 12.5f, new Shot(new(-79, 18, -102), new(-55, 12, -72), 48)
        {
            LastEye = new(-72, 27, -96), LastTarget = new(-25, 10, -48),
        });
        film.Say(6.9f, 2);

        // The clan is parked on the very spots it was sent to at 7, and only the player moves from
        // here on.
        film.Park(12.5f, WaitingAllies);
        film.Send(12.5f, Player(Start));
        film.Teleport(12.5f, ConvoySpeed, Player(On(Plateau.MoorRoad, 70)));
        film.Film(12.5f, 16.2f, new Shot(new(-57.5f, 14, -42), new(0, 1, 0), 46) { LastEye = new(-58, 15.5f, -44), PansWithPlayer = true });
        film.Say(12.6f, 3);

        // The same spot as in OpeningSkipped, so the first lesson begins there whether the film is
        // watched or skipped.
        film.Park(16.2f, Player(Start));
        film.Film(16.2f, 18, new Shot(new(-62, 24, -64), new(-20, 12, 24), 50)
        {
            LastEye = new(-57, 19, -54), LastTarget = new(-40, 13, -18),
        });
        return film.Build();
    }

    /// <summary>Returns an inactive object that puts the player where the opening would have left them.</summary>
    public static SceneObject OpeningSkipped() => ScenarioBuilder.Teleports(Plan, speed: 0, Player(Start));

    /// <summary>The clan drives the thieves into the far corner of the pit, and the player rolls out onto the tip.</summary>
    public static TutorialScenario Trap()
    {
        var film = new ScenarioBuilder(Plan, length: 17.5f);
        film.Film(0, 5.5f, new Shot(new(20, 14, 26), new(66, 3, 11), 30) { LastEye = new(34, 9, 22), LastTarget = new(66, 1.5f, 11) });

        film.Send(5.5f, AlliesInLine);
        film.Teleport(5.5f, ConvoySpeed, Clan(index => On(Plateau.HaulRoad, 136 - index * 8)));
        film.Film(5.5f, 8.5f, new Shot(new(38, 4.5f, -10), new(31, 5, -44), 40)
        {
            LastEye = new(38, 5.5f, 2), LastTarget = new(43, 2, -14),
        });
        film.Say(6.5f, 1);

        film.Send(6.5f, CorneredEnemies);
        // Each pair is a shooter of the named team and its target in the other team. Enemy 2 is in
        // neither list, because it is kept for the last lesson, and no enemy aims at the player.
        film.Attack(8.3f, 14, Allies, (1, 0), (2, 3), (3, 1), (4, 4), (5, 5));
        film.Attack(8.3f, 14, Enemies, (0, 1), (1, 3), (3, 2), (4, 2), (5, 4));
        film.Film(8.5f, 12.5f, new Shot(new(38, 8, -4), new(58, 2, 28), 50) { LastEye = new(38, 9, 8), LastTarget = new(62, 4, 48) });

        film.Park(12.5f, [.. AlliesInLine, .. CorneredEnemies]);
        // Slower than the convoy's 15. No destination is sent with it; the cut at 15.5 parks the
        // player on the firing place, where the next lesson starts.
        film.Teleport(12.5f, speed: 7, Player(new Spot(8, Plateau.TipZ, 90)));
        film.Film(12.5f, 15.5f, new Shot(new(41, 6.6f, 32), new(0, 0.8f, 0), 38) { LastEye = new(39, 6.4f, 33), PansWithPlayer = true });
        film.Say(12.4f, 2);

        film.Park(15.5f, Player(FiringPlace));
        film.Film(15.5f, 17.5f, new Shot(new(21, 8, 36), new(64, 6, 54), 50) { LastEye = new(20, 9, 39), LastTarget = new(64, 4, 48) });
        return film.Build();
    }

    /// <summary>The barrel takes five of them. The sixth comes out of the smoke.</summary>
    public static TutorialScenario Blast()
    {
        var film = new ScenarioBuilder(Plan, length: 11.5f);
        film.Film(0, 1.5f, new Shot(new(45, 2.4f, 46), new(63, 3, 53), 44) { LastEye = new(43, 2.4f, 45), LastTarget = new(63, 6, 53) });
        // Follows the fuse's length, whereas the kills below have fixed times and must be moved by
        // hand if the fuse changes.
        film.Call(TNT.FuseSeconds - 0.05f, Explode);

        film.Film(1.5f, 5, new Shot(new(38, 11, 28), new(63, 4, 52), 48) { LastEye = new(35, 13, 24), LastTarget = new(64, 6, 52) });
        // The kills run outwards from the barrel, 0.45 seconds apart: at 0.9, 1.35, 1.8, 2.25 and
        // 2.7. Killer 0 is the player, who gets the credit.
        foreach (var (order, victim) in Victims.Index())
            film.Kill(0.9f + order * 0.45f, Enemies, victim, killer: 0);
        film.Say(1.8f, 1);

        // This index must stay out of Victims, or the last lesson would have no opponent. One cue
        // serves both the drive and the parking, so the two cannot drift apart.
        var survivor = new Cue(Enemies, HardTutorialController.LastEnemyIndex, LastStand);
        film.Send(5, survivor);
        film.Film(5, 8.2f, new Shot(new(58, 1.5f, 25), new(78, 3, 45), 40) { LastEye = new(56, 1.7f, 25), LastTarget = new(66, 2, 34) });

        film.Park(8.2f, survivor);
        film.Film(8.2f, 11.5f, new Shot(new(26, 7.6f, 45), new(63, 1.5f, 31), 30) { LastEye = new(23, 8.6f, 45) });
        film.Say(7.6f, 2);
        return film.Build();
    }

    /// <summary>
    /// Without the effect the blast is left out, but the camera shakes all the same.
    /// </summary>
    private static void Explode()
    {
        if (VisualEffect.GetEffect<ParticleEffect>(FirstBattleEffects.BarrelBlast) is { } blast)
        {
            blast.Transform.Position = Plan.Ground(Barrel) + Vector3.UnitY * 2;
            blast.Play();
        }
        ContainerHolder.Container.Require<GameCameraBehaviour>().ShakeOnce(intensity: 1, time: 0.9f);
    }

    private static Cue Player(Spot at) => new(Allies, 0, at);

    /// <summary>
    /// Asks for a spot for each index from 1 to 5; index 0 is left to Player.
    /// </summary>
    private static Cue[] Clan(Func<int, Spot> spotOf) =>
        [.. Enumerable.Range(1, 5).Select(index => new Cue(Allies, (byte)index, spotOf(index)))];

    /// <summary>Returns two staggered files on the moor road, with the player in front.</summary>
    private static Cue[] Convoy(float lead, float gap) =>
    [
        Player(On(Plateau.MoorRoad, lead, aside: 2)),
        .. Clan(index => On(Plateau.MoorRoad, lead - index * gap, index % 2 == 0 ? 2.5f : -2.5f)),
    ];

    /// <summary>
    /// A positive aside lies to the right of the road. The right-hand direction is a quarter turn
    /// from the direction of travel, so taking 90 off its heading makes the vehicle face along the
    /// road.
    /// </summary>
    private static Spot On(GroundLine road, float along, float aside = 0)
    {
        var at = road.At(along) + road.RightAt(along) * aside;
        return new Spot(at.X, at.Y, road.RightAt(along).OnGround().Heading() - 90);
    }
}
