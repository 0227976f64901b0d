namespace MorvelLib.SharedLogic.Modules;

/// <summary>What a vehicle moves on.</summary>
public enum SuspensionType
{
    None = 0,
    suspension_4x4 = 1,
    suspension_6x6 = 2,
    suspension_tank = 3,
    suspension_legs = 4,
}
