using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Shared.Stats;

/// <summary>The tables from which all item stats are derived, one file each.</summary>
public sealed class BalanceTables(string folder)
{
    /// <summary>The folder of the tables shipped with the program.</summary>
    public static string ShippedFolder => Path.Combine(AppContext.BaseDirectory, "content", "stats");

    public Growth Growth { get; } = Read<Growth>(folder, "growth");
    public List<Rarity> Rarities { get; } = Read<List<Rarity>>(folder, "rarities");
    public List<WeaponKind> Kinds { get; } = Read<List<WeaponKind>>(folder, "kinds");
    public List<WeaponRow> Weapons { get; } = Read<List<WeaponRow>>(folder, "weapons");
    public List<ChassisRow> Chassis { get; } = Read<List<ChassisRow>>(folder, "chassis");
    public List<SuspensionRow> Suspensions { get; } = Read<List<SuspensionRow>>(folder, "suspensions");
    public List<AbilityRow> Abilities { get; } = Read<List<AbilityRow>>(folder, "abilities");
    public List<PassiveRow> Passives { get; } = Read<List<PassiveRow>>(folder, "passives");

    public Rarity Rarity(int id) =>
        Rarities.Find(rarity => rarity.Id == id) ?? throw new InvalidDataException($"rarities.json has no rarity {id}");

    public WeaponKind Kind(string id) =>
        Kinds.Find(kind => kind.Id == id) ?? throw new InvalidDataException($"kinds.json has no kind '{id}'");

    /// <param name="letter">L, M or H.</param>
    public SizeClass Size(char letter) =>
        Growth.Classes.Find(size => $"{size.Slot}"[0] == letter) ?? throw new InvalidDataException($"growth.json has no class '{letter}'");

    public SizeClass Size(WeaponSlotType slot) => Size($"{slot}"[0]);

    public SizeClass Size(ChassisType type) => Size($"{type}"[0]);

    private static T Read<T>(string folder, string name) => JsonTable.Read<T>(Path.Combine(folder, $"{name}.json"));
}
