using Common.Core.Features.Stats;

namespace Brakmoor.ContentTool;

/// <summary>Measures fights between vehicles of equal standing.</summary>
internal sealed class DuelReport(GameContent book)
{
    private const int Fights = 300;

    private static readonly (string Name, int Tier, int Level, int Rarity)[] Stages =
        [("start", 1, 1, 1), ("middle", 2, 5, 3), ("top", 3, 10, 5)];

    private readonly Random _random = new(1);

    public void Print()
    {
        Console.WriteLine("Seconds of a duel between equals (tenth, middle, ninth tenth)");
        foreach (var (name, tier, level, rarity) in Stages)
        {
            var lengths = Enum.GetValues<ChassisType>().Select(type => $"{type} {Length(Typical(type, tier, level, rarity))}");
            Console.WriteLine($"  {name,-8}{string.Join("   ", lengths)}");
        }

        Console.WriteLine("Vehicles at the middle stage: health, speed, share of duels won against light, medium, heavy");
        Fighter[] sizes = [.. Enum.GetValues<ChassisType>().Select(type => Typical(type, 2, 5, 3))];
        foreach (var (i, one) in sizes.Index())
        {
            var shares = sizes.Select(other => $"{Share(one, other),5:0%}");
            Console.WriteLine($"  {(ChassisType)i,-8}{one.Health,7:0}{one.Speed,7:0.0}   {string.Join(" ", shares)}");
        }

        Console.WriteLine("Duels won by each kind of weapon against the others of its size, best and worst weapon");
        foreach (var kind in KindShares().GroupBy(entry => entry.Kind))
        {
            var (best, worst) = (kind.MaxBy(entry => entry.Won), kind.MinBy(entry => entry.Won));
            float average = kind.Average(entry => entry.Won);
            Console.WriteLine($"  {kind.Key,-12}{average,5:0%}   {best.Id} {best.Won:0%}, {worst.Id} {worst.Won:0%}");
        }
    }

    /// <summary>A vehicle of this size with the running gear that suits it and a mixed armament.</summary>
    private Fighter Typical(ChassisType type, int tier, int level, int rarity)
    {
        var row = book.Balance.Chassis.Where(entry => entry.Type == type).MinBy(entry => Math.Abs(entry.Rarity - rarity))!;
        var near = book.Balance.Weapons.Where(entry => Math.Abs(entry.Rarity - rarity) < 2).ToLookup(entry => $"{entry.Class}"[0]);
        WeaponRow[][] weapons = [.. row.Weapons.Select(slot => near[slot].ToArray())];
        return Build(row, tier, level,
            random => [.. weapons.Select(choice => choice[random.Next(choice.Length)] with { Rarity = rarity })]);
    }

    private Fighter Build(ChassisRow row, int tier, int level, Func<Random, WeaponRow[]> weapons)
    {
        var suspension = book.Stats.Suspension(row.Suspension, tier, level);
        float health = (book.Stats.Chassis(row.Id, tier, level).Health + suspension.Health) * (1 + suspension.HealthPercentBonus);
        var passive = book.Balance.Passives.First(entry => entry.Id == row.Passive);
        float speed = suspension.Speed * (passive.Stat == StatId.Speed ? 1 + passive.Amount : 1);
        return new(health, speed, random => [.. weapons(random).Select(entry => new Gun(book.Stats.Weapon(entry, tier, level), random))]);
    }

    private IEnumerable<(string Id, string Kind, float Won)> KindShares()
    {
        var chassis = book.Balance.Chassis.First(entry => entry.Id == "vehicle_magnum");
        var armed = book.Balance.Weapons.ToDictionary(row => row,
            row => Build(chassis, 2, 5, _ => [row with { Rarity = 3 }, row with { Rarity = 3 }]));
        foreach (var weapon in armed.Keys)
        {
            var rivals = armed.Keys.Where(entry => entry.Class == weapon.Class && entry.Kind != weapon.Kind);
            yield return (weapon.Id, weapon.Kind, rivals.Average(rival => Share(armed[weapon], armed[rival])));
        }
    }

    private float Share(Fighter one, Fighter other) =>
        Enumerable.Range(0, Fights).Count(_ => Duel.Fight(one, other, _random).Winner == 0) / (float)Fights;

    private string Length(Fighter fighter)
    {
        float[] seconds = [.. Enumerable.Range(0, Fights).Select(_ => Duel.Fight(fighter, fighter, _random).Seconds).Order()];
        return $"{seconds[Fights / 10],3:0}{seconds[Fights / 2],3:0}{seconds[Fights * 9 / 10],3:0}";
    }
}
