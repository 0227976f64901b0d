/*
 * Maps each weapon class to its icon and colour, built once as a dictionary from the list in
 * Create and read by WeaponTypeWidget.
 */
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI;

/// <summary>The icon and colour of a weapon class.</summary>
public sealed record WeaponSlotTypeInfo(WeaponSlotType Type, string Icon, Colour Color);

/// <summary>How each weapon class is marked.</summary>
public sealed class WeaponTypeInfoConfig(IEnumerable<WeaponSlotTypeInfo> infos)
{
    private readonly Dictionary<WeaponSlotType, WeaponSlotTypeInfo> _Colors = infos.ToDictionary(info => info.Type);

    /// <summary>
    /// Throws for a class that has no entry in Create.
    /// </summary>
    public WeaponSlotTypeInfo GetWeaponTypeInfo(WeaponSlotType type) => _Colors[type];

    /// <summary>
    /// None needs its entry too, since WeaponTypeWidget looks the class up before it hides itself.
    /// </summary>
    [Asset("Config/WeaponTypeInfoConfig")]
    private static WeaponTypeInfoConfig Create() => new(
    [
        new(WeaponSlotType.None, "", Hue.Fog),
        new(WeaponSlotType.Light, "class-light", Hue.Bone),
        new(WeaponSlotType.Medium, "class-medium", Hue.Brass),
        new(WeaponSlotType.Heavy, "class-heavy", Hue.Ember),
    ]);
}
