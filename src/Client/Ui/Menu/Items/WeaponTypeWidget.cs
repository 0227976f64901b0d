using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>The icon of a weapon class, in its colour. Hidden for <see cref="WeaponSlotType.None"/>.</summary>
public sealed class WeaponTypeWidget : Row
{
    private readonly Icon _icon;

    public WeaponTypeWidget(float size) => Children = [_icon = new Icon(size: size)];

    public void Setup(WeaponSlotType type)
    {
        var info = ContainerHolder.Container.Require<WeaponTypeInfoConfig>().GetWeaponTypeInfo(type);
        _icon.Image = info.Icon;
        _icon.Colour = info.Color;
        IsActive = type != WeaponSlotType.None;
    }
}
