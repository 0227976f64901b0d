namespace MorvelLib.SharedLogic.Modules;

/// <summary>A module that one kind of perk boosts. It need not reset the boost: a reset detaches the perk.</summary>
public interface IPerkAttackPoint<in TPerk> where TPerk : PerkBase
{
    void AttachPerk(TPerk perk);

    void DetachPerk(TPerk perk);
}
