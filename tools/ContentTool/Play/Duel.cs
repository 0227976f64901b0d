namespace Brakmoor.ContentTool;

/// <summary>A vehicle in a duel. Its guns are made afresh for each one.</summary>
internal sealed record Fighter(float Health, float Speed, Func<Random, Gun[]> Guns);

/// <summary>
/// Two vehicles meet on open ground with some cover. Each driver seeks the best range for their guns, and has a good or a bad day.
/// </summary>
internal static class Duel
{
    private const float Step = 1 / 60f, Longest = 300, Closest = 6, SeenSeconds = 5, HiddenSeconds = 1.5f, WorstDay = 0.7f, BestDay = 1.3f;

    // What speed is worth: the quicker one chooses the moment and fires alone at first, and is harder to hit.
    private const float SecondsAlone = 0.35f, CommonSpeed = 12, Evasion = 0.3f;

    /// <returns>Who won, 0 or 1, and after how many seconds.</returns>
    /// <exception cref="InvalidDataException">The weapons do too little damage.</exception>
    public static (int Winner, float Seconds) Fight(Fighter first, Fighter second, Random random)
    {
        Fighter[] fighters = [first, second];
        Gun[][] guns = [first.Guns(random), second.Guns(random)];
        float[] reach = [.. guns.Select(mounted => mounted.Min(gun => gun.Reach))], health = [first.Health, second.Health];
        float[] effect = [Effect(second, random), Effect(first, random)], ready = [Surprise(second, first), Surprise(first, second)];
        float distance = 15 + 50 * random.NextSingle(), seconds = 0, change = 0;
        bool seen = false;
        while (seconds < Longest)
        {
            seconds += Step;
            if ((change -= Step) <= 0)
            {
                seen = !seen;
                change = -MathF.Log(1 - random.NextSingle()) * (seen ? SeenSeconds : HiddenSeconds);
            }
            for (int i = 0; i < 2; i++)
            {
                float wish = distance > reach[i] ? -0.7f : distance < reach[i] * 0.7f ? 0.2f : 0;
                distance = MathF.Max(Closest, distance + wish * fighters[i].Speed * Step);
                health[1 - i] -= effect[i] * guns[i].Sum(gun => gun.Run(Step, seen && seconds > ready[i], distance));
            }
            if (health[0] <= 0 || health[1] <= 0)
                return (health[0] > health[1] ? 0 : 1, seconds);
        }

        string weapons = string.Join(", ", guns.SelectMany(mounted => mounted).Select(gun => gun.Id).Distinct());
        throw new InvalidDataException($"Nobody can win a duel with {weapons}.");
    }

    private static float Effect(Fighter target, Random random) =>
        (WorstDay + (BestDay - WorstDay) * random.NextSingle()) * MathF.Pow(CommonSpeed / target.Speed, Evasion);

    private static float Surprise(Fighter attacker, Fighter defender) => MathF.Max(0, attacker.Speed - defender.Speed) * SecondsAlone;
}
