namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row that carries passive abilities of its own.</summary>
public interface IPassiveAbilityHolder
{
    IReadOnlyList<PassiveAbilityInfo> AbilityInfos { get; }
}
