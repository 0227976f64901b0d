namespace Brakmoor.Testing.Room;

/// <summary>
/// Simulates the link between a client and the room: returns the delay in milliseconds of each delivered copy of a message.
/// </summary>
public delegate int[] Network(int actorNr);

/// <summary>Simulated networks of three qualities.</summary>
public static class Networks
{
    public static Network Perfect => _ => [0];

    /// <summary>Loses nothing; the twelve clients' round trips take from 30 to 140 ms.</summary>
    public static Network Distant => actorNr => [10 + 5 * actorNr];

    /// <summary>Drops three messages in ten, duplicates three in ten of the rest, and reorders as many.</summary>
    public static Network Bad(int seed)
    {
        var random = new Random(seed);
        bool Happens() => random.NextDouble() < 0.3;
        int Delay() => Happens() ? random.Next(100, 900) : 20;
        return _ => Happens() ? [] : Happens() ? [Delay(), Delay()] : [Delay()];
    }
}
