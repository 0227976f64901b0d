/*
 * Holds the root folders that the other parts of this class build on, and composes the paths of
 * vehicles, their parts, effects and configurations. Folders are constants joined at compile time,
 * and methods insert the ids. Configurations of all kinds go through Config, and effects that vary
 * by scene through GetEffectForScene, so each naming scheme is kept in one place. The class shares
 * its name with the one in System.IO, which is why code that sees both writes System.IO.Path in
 * full.
 */
using Brakmoor.Shared.Stats;

namespace QV.Common;

/// <summary>The paths and names under which the game's resources are found. Nothing here touches the file system.</summary>
public static partial class Path
{
    public const string Separator = "/";

    public const string VehicleResourceRootPath = "Prefabs/Vehicles";
    public const string VehiclesResources = $"{VehicleResourceRootPath}/Vehicles";
    public const string SuspensionsResources = $"{VehicleResourceRootPath}/Suspensions";
    public const string WeaponsResources = $"{VehicleResourceRootPath}/Weapons";
    /// <summary>
    /// Lies directly in the folder that also has one subfolder for each vehicle id.
    /// </summary>
    public const string VehicleBaseTemplate = $"{VehiclesResources}/Vehicle";
    public const string AbilityResourceRootPath = "Prefabs/Abilities";
    public const string PassiveAbilityResourceRootPath = "Prefabs/PassiveAbilities";

    public const string GamePrefabsPath = "Prefabs/Game";
    public const string GameCamera = $"{GamePrefabsPath}/GameCamera";
    public const string MovementArrowView = $"{GamePrefabsPath}/ArrowRoot";
    public const string DamageCounterProvider = $"{GamePrefabsPath}/DamageCounter";
    public const string MenuCamera = "Prefabs/Menu/MenuCamera";
    public const string AudioListenerPath = "Prefabs/Audio/AudioListener";

    public const string InappsConfigPath = "Config/InappsProductsConfig";
    public const string BattlePassChallengeIconConfigPath = "Config/BattlePassChallengeIconConfig";
    public const string OffersConfigPath = "Config/OffersThemes";
    public const string SceneResourcesConfigPath = "Config/SceneResources";

    public const string WheelSlipEffect = "WheelSlipEffect";
    public const string WheelDustEffect = "WheelDustEffect";
    public const string WheelsSandSmoke = "VehicleWheelsSandSmokePS";
    public const string TutorialBigDust = $"{WheelsSandSmoke}_dist_AllBig";

    public static string FindChassis(string vehicleId) => $"{VehiclesResources}/{vehicleId}/Chassis";

    /// <summary>
    /// The wreck lies next to the intact chassis and differs only by its suffix, so both move
    /// together if FindChassis changes.
    /// </summary>
    public static string FindChassisCorpse(string id) => FindChassis(id) + "_Corpse";

    public static string FindPlatform(string vehicleId, string platformName) => $"{VehiclesResources}/{vehicleId}/Platform/{platformName}";

    public static string FindWeaponPlatform(string vehicleId) => $"{VehiclesResources}/{vehicleId}/WeaponTower";

    public static string FindInvisibilityIn(string vehicleId) => $"{VehiclesResources}/{vehicleId}/VFX/VehicleInvisIn";

    public static string FindInvisibilityOut(string vehicleId) => $"{VehiclesResources}/{vehicleId}/VFX/VehicleInvisOut";

    /// <summary>
    /// The id names both the folder and the template in it, so "a" gives
    /// "Prefabs/Vehicles/Suspensions/a/a".
    /// </summary>
    public static string FindSuspension(string id) => $"{SuspensionsResources}/{id}/{id}";

    public static string FindSuspensionSetup(string id) => $"{SuspensionsResources}/{id}/setup_{id}";

    public static string FindWeapon(string id) => $"{WeaponsResources}/{id}/{id}";

    public static string FindVehicleConfig(string id, int tier, int upgradeLevel) => Config(VehiclesResources, id, tier, upgradeLevel);

    /// <summary>
    /// A vehicle may lack a suspension. A null or empty id is replaced by the NoSuspension id,
    /// since it would otherwise leave an empty folder name in the path.
    /// </summary>
    public static string FindSuspensionConfig(string? id, int tier, int upgradeLevel) =>
        Config(SuspensionsResources, string.IsNullOrEmpty(id) ? StatBook.NoSuspension : id, tier, upgradeLevel);

    public static string FindWeaponConfig(string id, int tier, int upgradeLevel) => Config(WeaponsResources, id, tier, upgradeLevel);

    public static string FindAbilityConfig(string id, int tier, int upgradeLevel) =>
        Config(AbilityResourceRootPath, id, tier, upgradeLevel);

    public static string FindPassiveAbilityConfig(string id, int tier, int upgradeLevel) =>
        Config(PassiveAbilityResourceRootPath, id, tier, upgradeLevel);

    /// <summary>
    /// Boosts of general stats and of weapon stats have separate root folders, so the same id can
    /// exist in both.
    /// </summary>
    public static string FindBoostStatEffectConfig(string id, int tier, int upgradeLevel) =>
        Config("Prefabs/StatBoostEffects", id, tier, upgradeLevel);

    public static string FindBoostWeaponStatEffectConfig(string id, int tier, int upgradeLevel) =>
        Config("Prefabs/WeaponStatBoostEffects", id, tier, upgradeLevel);

    /// <summary>
    /// A null scene adds no text but the underscore stays, so "WeatherEffect" without a scene
    /// becomes "WeatherEffect_".
    /// </summary>
    public static string GetEffectForScene(string effectName, SceneType? scene) => $"{effectName}_{scene}";

    public static string GetSlipEffectForScene(SceneType scene) => GetEffectForScene(WheelSlipEffect, scene);

    public static string GetDustEffectForScene(SceneType scene) => GetEffectForScene(WheelDustEffect, scene);

    public static string GetWeatherEffectName(SceneType? scene = null) => GetEffectForScene("WeatherEffect", scene);

    /// <summary>
    /// Uses the same prefix as TutorialBigDust, with the chassis id in place of that constant's
    /// fixed ending.
    /// </summary>
    public static string GetTutorialDustEffect(string chassisId) => $"{WheelsSandSmoke}_{chassisId}";

    /// <summary>
    /// The id appears twice, as folder and as start of the file name: weapon "a" at tier 2 and
    /// upgrade level 5 gives "Prefabs/Vehicles/Weapons/a/Configs/a_2_5". Formatting is invariant so
    /// that the player's culture can't alter how the numbers are written. Neither number is checked
    /// against a range here.
    /// </summary>
    private static string Config(string folder, string id, int tier, int upgradeLevel) =>
        FormattableString.Invariant($"{folder}/{id}/Configs/{id}_{tier}_{upgradeLevel}");
}
