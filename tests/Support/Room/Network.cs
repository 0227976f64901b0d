namespace Brakmoor.Testing.Room;

/// <summary>What the road between a client and the room does to one message: after how many milliseconds each copy of it arrives.</summary>
public delegate int[] Network(int actorNr);

/// <summary>Roads of three qualities.</summary>
public static class Networks
{
    public static Network Perfect => _ => [0];

    /// <summary>Loses nothing; the twelve clients' round trips take from 30 to 140 ms.</summary>
    public static Network Distant => actorNr => [10 + 5 * actorNr];

    /// <summary>Loses three messages in ten, repeats three in ten of the rest, and holds as many back behind later ones.</summary>
    public static Network Bad(int seed)
    {
        var random = new Random(seed);
        bool Happens() => random.NextDouble() < 0.3;
        int Delay() => Happens() ? random.Next(100, 900) : 20;
        return _ => Happens() ? [] : Happens() ? [Delay(), Delay()] : [Delay()];
    }
}
