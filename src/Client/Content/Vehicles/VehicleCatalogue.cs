using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Shared.Stats;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>Registers the templates of all chassis, platforms, towers, suspensions and weapons under their paths.</summary>
public static class VehicleCatalogue
{
    private static readonly SuspensionType[] PlatformKinds =
        [SuspensionType.suspension_4x4, SuspensionType.suspension_6x6, SuspensionType.suspension_tank, SuspensionType.suspension_legs];

    private static IEnumerable<ChassisModel> AllChassis => ChassisModels.All.Append(Ghost.Model);

    /// <summary>
    /// Loads the meshes of all parts, or bakes them on the first start, on all cores. Without it each is loaded on first use.
    /// </summary>
    public static void LoadMeshes()
    {
        var templates = Templates(AllChassis, SuspensionModels.All, WeaponModels.All).ToArray();
        BakeCache.InParallel(templates.Length, i => templates[i].Create());
    }

    /// <summary>
    /// Registers models for the parts of the tables that have none, so that the players who own them can still play. A weapon is an
    /// empty bracket that fires, a chassis is a bare frame, and a suspension looks like another one of its type.
    /// </summary>
    internal static void AddStandIns(ResourceStore store, BalanceTables tables)
    {
        var chassis = tables.Chassis.FindAll(row => IsMissing(row.Id, Path.FindChassis(row.Id)));
        var suspensions = tables.Suspensions.FindAll(row => IsMissing(row.Id, Path.FindSuspension(row.Id)));
        var weapons = tables.Weapons.FindAll(row => IsMissing(row.Id, Path.FindWeapon(row.Id)));
        Add(
            store,
            chassis.Select(row => Ghost.Model with { Id = row.Id }),
            suspensions.Select(row => SameType(row) with { Id = row.Id }),
            weapons.Select(row => SameKind(row) with { Id = row.Id, Size = row.Class, BuildGun = Ghost.BuildBracket }));

        bool IsMissing(string id, string path)
        {
            bool isMissing = !store.Contains(path);
            if (isMissing)
                EngineLog.Error($"\"{id}\" has no model. A stand-in takes its place.");
            return isMissing;
        }

        SuspensionModel SameType(SuspensionRow row) =>
            SuspensionModels.All.FirstOrDefault(model => tables.Suspensions.Exists(other => other.Id == model.Id && other.Type == row.Type))
            ?? SuspensionModels.All[0];

        WeaponModel SameKind(WeaponRow row) =>
            WeaponModels.All.FirstOrDefault(model => tables.Weapons.Exists(other => other.Id == model.Id && other.Kind == row.Kind))
            ?? WeaponModels.All[0];
    }

    [Catalogue]
    private static void AddTo(ResourceStore store)
    {
        Add(store, AllChassis, SuspensionModels.All, WeaponModels.All);
        AddStandIns(store, StatBook.Shipped.Tables);
    }

    private static void Add(
        ResourceStore store, IEnumerable<ChassisModel> chassis, IEnumerable<SuspensionModel> suspensions, IEnumerable<WeaponModel> weapons)
    {
        foreach (var template in Templates(chassis, suspensions, weapons))
            store.Add(template);
        foreach (var suspension in suspensions)
            store.AddAsset(Path.FindSuspensionSetup(suspension.Id), () => new SuspensionSetupConfig(suspension.Setup));
    }

    private static IEnumerable<Template> Templates(
        IEnumerable<ChassisModel> allChassis, IEnumerable<SuspensionModel> suspensions, IEnumerable<WeaponModel> weapons)
    {
        foreach (var chassis in allChassis)
        {
            yield return new(Path.FindChassis(chassis.Id), chassis.Create);
            yield return new(Path.FindChassisCorpse(chassis.Id), chassis.CreateCorpse);
            yield return new(Path.FindWeaponPlatform(chassis.Id), () => chassis.Tower.Create(chassis.Livery));
            foreach (var kind in PlatformKinds)
                yield return new(Path.FindPlatform(chassis.Id, kind.ToString()), () =>
                    Platforms.Create(kind, chassis.Guards, chassis.Livery));
        }
        foreach (var suspension in suspensions)
            yield return new(Path.FindSuspension(suspension.Id), suspension.Create);
        foreach (var weapon in weapons)
            yield return new(Path.FindWeapon(weapon.Id), weapon.Create);
    }
}
