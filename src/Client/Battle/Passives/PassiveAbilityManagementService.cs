/*
 * Matches attachment definitions to items by id and compares the item's tier and level with what
 * each attachment requires. Menus receive the result as PassiveAbilityInfo, locked entries
 * included, while battle code receives only the definitions of unlocked abilities and attaches
 * them through AttachAbility. Buffs come from two sources: class bonuses are read from stats
 * records, and attached abilities go through a cached PassiveAbilityHandlerConstructor. After
 * Load, each successful item upgrade is also checked for newly unlocked abilities.
 */
using Brakmoor.Client.Features;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Knows which passive abilities an item or a vehicle has unlocked, and announces those that an upgrade unlocks.</summary>
public sealed class PassiveAbilityManagementService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;
    [Dependency] private readonly Dictionary<string, PassiveAbilityDef> _PassiveAbilities = null!;
    [Dependency] private readonly List<PassiveAbilityAttachmentDef> _PassiveAbilitiesAttachments = null!;

    /// <summary>
    /// Filled on demand by GetConstructor and keyed by ability id, so the first definition seen for
    /// an id is the one that stays in use.
    /// </summary>
    private readonly Dictionary<string, PassiveAbilityHandlerConstructor> _Constructors = [];

    /// <summary>
    /// Only the upgrade announcements depend on this subscription; the queries work from the
    /// injected definitions.
    /// </summary>
    public void Load() => _SignalBus.Subscribe<ItemUpgradedSignal>(OnItemUpgraded, this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    /// <summary>Returns the name by which the menus group an item's passive abilities.</summary>
    public string GetSourceType(ItemType itemType) => itemType switch
    {
        ItemType.Chassis => PassiveAbilityInfo.CarSourceType,
        ItemType.Suspension => "SuspensionPassiveAbility",
        _ => nameof(GetSourceType),
    };

    /// <summary>
    /// The query is lazy and scans the whole attachment list each time it is enumerated. A null id
    /// matches only attachments whose own item id is null.
    /// </summary>
    public IEnumerable<PassiveAbilityAttachmentDef> GetAttachedAbilities(string? itemId) =>
        _PassiveAbilitiesAttachments.Where(attachment => attachment.ItemId == itemId);

    public IEnumerable<(PassiveAbilityAttachmentDef Attachment, bool IsUnlocked)> GetAttachedAbilities(
        string? itemId, int tier, int level) =>
        GetAttachedAbilities(itemId).Select(attachment => (attachment, IsUnlocked(attachment, tier, level)));

    public IEnumerable<(PassiveAbilityAttachmentDef Attachment, bool IsUnlocked)> GetAttachedAbilities(IInventoryState? state) =>
        state == null ? [] : GetAttachedAbilities(state.ItemId, state.Tier, state.UpgradeLevel);

    /// <summary>Returns all of an item's attachments with their definitions, locked or not.</summary>
    public List<(PassiveAbilityAttachmentDef Attachment, PassiveAbilityDef Ability)> GetItemAttachedAbilities(string itemId) =>
        [.. GetAttachedAbilities(itemId).Select(attachment => (attachment, _PassiveAbilities[attachment.AbilityId]))];

    /// <summary>For an item that the player does not own: all are locked.</summary>
    public IReadOnlyList<PassiveAbilityInfo> GetItemAttachedAbilities(ItemDef item) =>
        [.. GetAttachedAbilities(item.Id).Select(attachment => Describe(attachment, level: 1, item.ItemType, isUnlocked: false))];

    /// <summary>
    /// Takes the lock flags from the item's current tier and level, and keeps locked abilities in
    /// the result.
    /// </summary>
    public IReadOnlyList<PassiveAbilityInfo> GetItemAttachedAbilities(IInventoryState? state) => state == null
        ? PassiveAbilityInfo.EmptyList
        : [.. GetAttachedAbilities(state).Select(pair => Describe(pair.Attachment, state.UpgradeLevel, state.ItemType, pair.IsUnlocked))];

    /// <summary>Returns the unlocked passive abilities of all parts. One that two parts carry is listed twice.</summary>
    public List<PassiveAbilityDef> AllEnabledPassiveAbilities(VehicleData vehicle) =>
    [
        .. Enabled(vehicle.ChassisId, vehicle.ChassisTier, vehicle.ChassisUpgradeLevel),
        .. Enabled(vehicle.SuspensionId, vehicle.SuspensionTier, vehicle.SuspensionUpgradeLevel),
        .. vehicle.Weapons.OfType<WeaponData>().SelectMany(weapon => Enabled(weapon.WeaponId, weapon.Tier, weapon.UpgradeLevel)),
        .. vehicle.Abilities.SelectMany(ability => Enabled(ability.AbilityTypeId, ability.Tier, ability.UpgradeLevel)),
    ];

    /// <inheritdoc cref="AllEnabledPassiveAbilities(VehicleData)"/>
    public List<PassiveAbilityDef> AllEnabledPassiveAbilities(VehicleDescriptor vehicle)
    {
        // States may be null here; the overload for a single item turns each null into an empty
        // list, so no filter is needed.
        IInventoryState?[] parts = [vehicle.State, vehicle.SuspensionState, .. vehicle.WeaponStates, .. vehicle.AbilitiesStates];
        return [.. parts.SelectMany(AllEnabledPassiveAbilities)];
    }

    public List<PassiveAbilityDef> AllEnabledPassiveAbilities(IInventoryState? itemState) =>
        itemState == null ? [] : [.. Enabled(itemState.ItemId, itemState.Tier, itemState.UpgradeLevel)];

    /// <summary>Returns the buff of a chassis's class bonus.</summary>
    public BuffDescription GetPassiveAbilityStaticBuff(PassiveAbilityInfo info)
    {
        // The info's tier and level choose the config record, from which StatBuffRecord reads the
        // stat, the buff type and the amount.
        var record = new StatsDescriptor(info.PassiveAbilityId, ItemType.PassiveAbility, info.PassiveAbilityTier, info.PassiveAbilityLevel);
        return StatBuffRecord.Read(_StatsService.CreateStatsController(record)).CreateBuff();
    }

    public IEnumerable<BuffDescription> GetBuffDescription(IPassiveAbilityHolder holder) =>
        holder.AbilityInfos.Select(GetPassiveAbilityStaticBuff);

    public IEnumerable<BuffDescription> GetBuffsDescriptions(IEnumerable<IPassiveAbilityHolder> holders) =>
        holders.SelectMany(GetBuffDescription);

    /// <summary>
    /// An unknown chassis id throws at the call itself, whereas the buffs are read only when the
    /// result is enumerated.
    /// </summary>
    public IEnumerable<BuffDescription> GetChassisPassiveAbilityBuffs(string chassisId) => GetBuffDescription(_ChassisDefs[chassisId]);

    /// <summary>Returns the buffs of those attached abilities that act for the whole battle.</summary>
    public IEnumerable<BuffDescription> GetBuffDescription(IEnumerable<PassiveAbilityDef> abilities) => abilities
        .Select(GetConstructor)
        .Where(constructor => constructor.IsAlwaysOnStatBuff)
        .Select(constructor => constructor.BuffDescription)
        .OfType<BuffDescription>();

    public PassiveAbilityHandlerConstructor GetConstructor(PassiveAbilityDef ability)
    {
        // The constructor keeps the template trigger and effect it creates, so sharing one per
        // ability spares the menus new instances on every query.
        if (!_Constructors.TryGetValue(ability.Id, out var constructor))
            _Constructors[ability.Id] = constructor = new PassiveAbilityHandlerConstructor(ability);

        return constructor;
    }

    /// <summary>
    /// Each call attaches a new handler, even for the same ability; the caller must keep it and
    /// detach it.
    /// </summary>
    public IPassiveAbilityHandler AttachAbility(PassiveAbilityDef ability, VehicleController vehicle) =>
        GetConstructor(ability).AttachHandler(vehicle);

    /// <summary>
    /// A higher tier waives the level requirement. If tier 2 and level 5 are required, tier 2 level
    /// 4 is locked, while tier 2 level 5 and tier 3 level 1 are both unlocked.
    /// </summary>
    private static bool IsUnlocked(PassiveAbilityAttachmentDef attachment, int tier, int level) =>
        tier > attachment.TierRequired || (tier == attachment.TierRequired && level >= attachment.LevelRequired);

    /// <summary>
    /// The tier passed on is the one the attachment requires, not the item's own: an item at tier 3
    /// with an attachment for tier 2 yields 2. The level is the one handed in by the caller.
    /// </summary>
    private PassiveAbilityInfo Describe(PassiveAbilityAttachmentDef attachment, int level, ItemType itemType, bool isUnlocked) =>
        new(attachment.AbilityId, attachment.TierRequired, level, GetSourceType(itemType), isUnlocked);

    private IEnumerable<string> UnlockedIds(string? itemId, int tier, int level) =>
        GetAttachedAbilities(itemId, tier, level).Where(pair => pair.IsUnlocked).Select(pair => pair.Attachment.AbilityId);

    /// <summary>
    /// An attachment that names an undefined ability throws here once the sequence is enumerated.
    /// </summary>
    private IEnumerable<PassiveAbilityDef> Enabled(string? itemId, int tier, int level) =>
        UnlockedIds(itemId, tier, level).Select(id => _PassiveAbilities[id]);

    private void OnItemUpgraded(ItemUpgradedSignal signal)
    {
        // A missing or failed result unlocks nothing, so it ends here.
        if (signal.Result is not { Success: true } result)
            return;

        // Compares ids before and after the upgrade. If an ability needs tier 2 level 3, going
        // from level 2 to level 3 within tier 2 announces it, and the step to level 4 does not.
        // Except also drops duplicates, so an ability attached twice is announced once.
        var before = UnlockedIds(result.ItemId, result.OldTier, result.OldLvl);
        foreach (string id in UnlockedIds(result.ItemId, result.Tier, result.Lvl).Except(before))
        {
            // Unlike Enabled, this skips an id without a definition instead of throwing.
            if (_PassiveAbilities.TryGetValue(id, out var ability))
                _SignalBus.FireSignal(new PassiveAbilityUnlockedSignal(result.OwnedId, ability));
        }
    }
}
