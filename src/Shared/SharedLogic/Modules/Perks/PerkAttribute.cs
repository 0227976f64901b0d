namespace MorvelLib.SharedLogic.Modules;

/// <summary>Names the perk item that a perk class implements.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PerkAttribute(string perkId) : Attribute
{
    public string PerkId { get; } = perkId;
}
