namespace MorvelLib.SharedLogic.Modules;

/// <summary>The kind of an ability and of the slot that takes it.</summary>
public enum AbilitySlotType
{
    Active = 0,
    Passive = 1,
}
