using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Toolbox;

/// <summary>Shows a weapon class in some way.</summary>
public abstract class WeaponTypeDisplayBase : Component
{
    public abstract void Setup(WeaponSlotType type);
}

/// <summary>Tints a graphic by weapon class, and hides its object for a class that has no colour.</summary>
public sealed class WeaponTypeColorSwitcher(ITinted target, IReadOnlyDictionary<WeaponSlotType, Colour> colors) : WeaponTypeDisplayBase
{
    public WeaponTypeDisplayBase? FollowUpDisplay { get; init; }

    public override void Setup(WeaponSlotType type)
    {
        SceneObject.IsActive = colors.TryGetValue(type, out var color);
        if (!SceneObject.IsActive)
            return;

        target.Colour = color;
        FollowUpDisplay?.Setup(type);
    }
}

/// <summary>Passes a weapon class on to several displays.</summary>
public sealed class WeaponTypeMetaDisplay(params IReadOnlyList<WeaponTypeDisplayBase> displays) : WeaponTypeDisplayBase
{
    public override void Setup(WeaponSlotType type)
    {
        foreach (var display in displays)
            display.Setup(type);
    }
}
