using System.Globalization;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>A lasting boost, made from its row.</summary>
public abstract class PerkBase
{
    internal abstract void AttachTo(IEnumerable<object> modules);

    internal abstract void DetachFrom(IEnumerable<object> modules);
}

/// <summary>A perk that attaches to the one module that accepts its class.</summary>
public abstract class PerkBase<TSelf> : PerkBase where TSelf : PerkBase<TSelf>
{
    internal override void AttachTo(IEnumerable<object> modules) => AttachPoint(modules).AttachPerk((TSelf)this);

    internal override void DetachFrom(IEnumerable<object> modules) => AttachPoint(modules).DetachPerk((TSelf)this);

    private static IPerkAttackPoint<TSelf> AttachPoint(IEnumerable<object> modules) => modules.OfType<IPerkAttackPoint<TSelf>>().Single();
}

/// <summary>Disassembling returns more gears.</summary>
[Perk("disassemble_gears_boost")]
public sealed class DisassemblyBonusPerk(PerkDef def) : PerkBase<DisassemblyBonusPerk>
{
    public float Bonus { get; } = float.Parse(def.Parameter, CultureInfo.InvariantCulture);
}

/// <summary>Arena battles pay more soft currency.</summary>
[Perk("arena_reward_amount_perk")]
public sealed class RatingRewardAmountPerk(PerkDef def) : PerkBase<RatingRewardAmountPerk>
{
    public float ArenaRewardBonusAmount { get; } = float.Parse(def.Parameter, CultureInfo.InvariantCulture);
}

/// <summary>More tickets can be held at a time.</summary>
[Perk("ticket_max_count_perk")]
public sealed class TicketMaxCountPerk(PerkDef def) : PerkBase<TicketMaxCountPerk>
{
    public int AdditionalTickets { get; } = int.Parse(def.Parameter, CultureInfo.InvariantCulture);
}

/// <summary>One more bench in the workshop.</summary>
[Perk("workshop_slot_perk")]
public sealed class WorkshopSlotUnlockPerk(PerkDef def) : PerkBase<WorkshopSlotUnlockPerk>
{
    public string SlotId { get; } = def.Parameter;
}
