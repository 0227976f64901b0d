/*
 * Puts an upper-case label above a group of passive ability cards. The constructor hands its
 * option for the second line on to that group; an empty list hides the group but not the label.
 */
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>A list of passive abilities under a label.</summary>
public sealed class LabeledPassiveAbilityWidgetGroup : Column
{
    private readonly Note _label;
    private readonly PassiveAbilityWidgetGroup _group;

    public LabeledPassiveAbilityWidgetGroup(BottomLineContentOptions bottomLine)
    {
        Gap = 6;
        Children =
        [
            _label = new Note { Height = 24, ForceCase = CapsMode.Upper, Colour = Hue.Fog },
            _group = new PassiveAbilityWidgetGroup(bottomLine),
        ];
    }

    public void Setup(IReadOnlyList<PassiveAbilityInfo> abilities, string labelKey)
    {
        _label.SetLocalized(labelKey);
        _group.Setup(abilities);
    }
}
