namespace MorvelLib.SharedLogic.Modules;

/// <summary>A module that one kind of perk boosts. The perk module detaches its perks before a reset, so the boost needs no reset.</summary>
public interface IPerkAttackPoint<in TPerk> where TPerk : PerkBase
{
    void AttachPerk(TPerk perk);

    void DetachPerk(TPerk perk);
}
