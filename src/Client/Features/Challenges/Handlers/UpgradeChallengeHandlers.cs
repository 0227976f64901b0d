/*
 * Turns ItemUpgradedSignal into challenge progress, with one handler for each kind of upgrade
 * goal. CheckConditions looks at the result's success, item type, level or tier, and SendEvent
 * sends 1 with the item type or the weapon type. The handlers work independently, so one weapon
 * upgrade that reaches a new tier can count for UpgradeItem, UpgradeWeapon, TierUpItems and
 * TierUpWeapons at once.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Counts upgrades.</summary>
[ChallengeHandler(ChallengeType.UpgradeItem)]
public sealed class UpgradeItemChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<ItemUpgradedSignal>(sender, def)
{
    /// <summary>
    /// The signal's result can also be a failure, which must not count.
    /// </summary>
    protected override bool CheckConditions(ItemUpgradedSignal signal) => signal.Result.Success;

    protected override void SendEvent(ItemUpgradedSignal signal) => Send(1, ItemTypeParameter(signal.Result.ItemType));
}

/// <summary>Counts weapon upgrades.</summary>
[ChallengeHandler(ChallengeType.UpgradeWeapon)]
public sealed class UpgradeWeaponChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<ItemUpgradedSignal>(sender, def)
{
    /// <summary>
    /// The item type has to be tested here, because SendEvent looks the id up in _WeaponDefs and
    /// would throw for anything but a weapon.
    /// </summary>
    protected override bool CheckConditions(ItemUpgradedSignal signal) => signal.Result is { Success: true, ItemType: ItemType.Weapon };

    protected override void SendEvent(ItemUpgradedSignal signal) => Send(1, WeaponTypeParameter(signal.Result.ItemId));
}

/// <summary>Counts upgrades to the last level of a tier.</summary>
[ChallengeHandler(ChallengeType.UpgradeItemToMaximum)]
public sealed class UpgradeItemToMaximumLevelChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<ItemUpgradedSignal>(sender, def)
{
    [Dependency] private readonly UpgradesManagementService _UpgradesManagementService = null!;

    /// <summary>
    /// With a MaxLevel of 10, reaching level 10 counts and level 9 does not. An item without an
    /// upgradable definition gives null, which equals no level, so it never counts.
    /// </summary>
    protected override bool CheckConditions(ItemUpgradedSignal signal) =>
        signal.Result.Success && signal.Result.Lvl == _UpgradesManagementService.GetUpgradableDef(signal.Result.ItemId)?.MaxLevel;

    protected override void SendEvent(ItemUpgradedSignal signal) => Send(1, ItemTypeParameter(signal.Result.ItemType));
}

/// <summary>Counts weapon upgrades to the last level of a tier.</summary>
[ChallengeHandler(ChallengeType.UpgradeWeaponToMaximum)]
public sealed class UpgradeWeaponToMaximumChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<ItemUpgradedSignal>(sender, def)
{
    [Dependency] private readonly UpgradesManagementService _UpgradesManagementService = null!;

    /// <summary>
    /// The weapon test comes first, so the maximum level is looked up only for successful weapon
    /// upgrades.
    /// </summary>
    protected override bool CheckConditions(ItemUpgradedSignal signal) =>
        signal.Result is { Success: true, ItemType: ItemType.Weapon }
        && signal.Result.Lvl == _UpgradesManagementService.GetUpgradableDef(signal.Result.ItemId)?.MaxLevel;

    protected override void SendEvent(ItemUpgradedSignal signal) => Send(1, WeaponTypeParameter(signal.Result.ItemId));
}

/// <summary>Counts upgrades to a new tier.</summary>
public abstract class TierUpSomethingChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<ItemUpgradedSignal>(sender, def)
{
    /// <summary>
    /// An ordinary level gain has TierUp false and is dropped. Items without a definition are
    /// dropped too, before CheckItemValid could receive null.
    /// </summary>
    protected override bool CheckConditions(ItemUpgradedSignal signal) =>
        signal.Result is { Success: true, TierUp: true }
        && _ItemDefs.TryGetValue(signal.Result.ItemId, out var item) && CheckItemValid(item);

    /// <summary>
    /// Lets a subclass narrow the items; by default each defined item counts.
    /// </summary>
    protected virtual bool CheckItemValid(ItemDef item) => true;
}

/// <summary>Counts new tiers of any item.</summary>
[ChallengeHandler(ChallengeType.TierUpItems)]
public sealed class TierUpItemsChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : TierUpSomethingChallengeHandler(sender, def)
{
    protected override void SendEvent(ItemUpgradedSignal signal) => Send(1, ItemTypeParameter(signal.Result.ItemType));
}

/// <summary>Counts new tiers of weapons.</summary>
[ChallengeHandler(ChallengeType.TierUpWeapons)]
public sealed class TierUpWeaponsChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : TierUpSomethingChallengeHandler(sender, def)
{
    /// <summary>
    /// The weapon type is read from stats built at the weapon's start tier and level 1, so the tier
    /// just reached has no influence on it.
    /// </summary>
    protected override void SendEvent(ItemUpgradedSignal signal) => Send(1, WeaponTypeParameter(signal.Result.ItemId));

    /// <summary>
    /// Also protects SendEvent, whose weapon lookup needs an id from _WeaponDefs.
    /// </summary>
    protected override bool CheckItemValid(ItemDef item) => item.ItemType == ItemType.Weapon;
}
