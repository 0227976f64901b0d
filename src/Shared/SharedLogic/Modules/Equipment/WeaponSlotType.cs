namespace MorvelLib.SharedLogic.Modules;

/// <summary>The size of a weapon and of the slot that takes it.</summary>
public enum WeaponSlotType
{
    None = 0,
    Light = 1,
    Medium = 2,
    Heavy = 3,
}
