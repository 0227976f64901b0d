using Brakmoor.Client.Battle.Vehicles;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>Registers the templates of all chassis, platforms, towers, suspensions and weapons under their paths.</summary>
public static class VehicleCatalogue
{
    private static readonly SuspensionType[] PlatformKinds =
        [SuspensionType.suspension_4x4, SuspensionType.suspension_6x6, SuspensionType.suspension_tank, SuspensionType.suspension_legs];

    /// <summary>
    /// Loads the meshes of all parts, or bakes them on the first start, on all cores. Without it each is loaded on first use.
    /// </summary>
    public static void LoadMeshes()
    {
        var templates = Templates().ToArray();
        BakeCache.InParallel(templates.Length, i => templates[i].Create());
    }

    [Catalogue]
    private static void AddTo(ResourceStore store)
    {
        foreach (var template in Templates())
            store.Add(template);
        foreach (var suspension in SuspensionModels.All)
            store.AddAsset(Path.FindSuspensionSetup(suspension.Id), () => new SuspensionSetupConfig(suspension.Setup));
    }

    private static IEnumerable<Template> Templates()
    {
        foreach (var chassis in ChassisModels.All.Append(Ghost.Model))
        {
            yield return new(Path.FindChassis(chassis.Id), chassis.Create);
            yield return new(Path.FindChassisCorpse(chassis.Id), chassis.CreateCorpse);
            yield return new(Path.FindWeaponPlatform(chassis.Id), () => chassis.Tower.Create(chassis.Livery));
            foreach (var kind in PlatformKinds)
                yield return new(Path.FindPlatform(chassis.Id, kind.ToString()), () =>
                    Platforms.Create(kind, chassis.Guards, chassis.Livery));
        }
        foreach (var suspension in SuspensionModels.All)
            yield return new(Path.FindSuspension(suspension.Id), suspension.Create);
        foreach (var weapon in WeaponModels.All)
            yield return new(Path.FindWeapon(weapon.Id), weapon.Create);
    }
}
