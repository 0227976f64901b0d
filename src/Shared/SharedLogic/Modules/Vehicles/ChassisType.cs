namespace MorvelLib.SharedLogic.Modules;

/// <summary>The weight class of a vehicle.</summary>
public enum ChassisType
{
    Light = 0,
    Medium = 1,
    Heavy = 2,
}
