/*
 * Sorts passive abilities by source and gives a labelled group to each source.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>Passive abilities in one labelled group for each source. Hidden while there are none.</summary>
public sealed class PassiveAbilitySection : Column
{
    private readonly List<LabeledPassiveAbilityWidgetGroup> _groups = [];

    public PassiveAbilitySection() => Gap = 12;

    public void Setup(IEnumerable<PassiveAbilityInfo>? fixedAbilities)
    {
        // Null counts as an empty list. Groups keep the order in which their source first appears,
        // so sources A, B, A give two groups, A with two abilities and then B.
        var sources = (fixedAbilities ?? []).GroupBy(ability => ability.SourceType).ToList();
        _groups.ShowEach(
            sources,
            () => SceneObject.AddChild(new LabeledPassiveAbilityWidgetGroup(BottomLineContentOptions.LockOpen)),
            (group, source) => group.Setup([.. source], LocalizationKeys.ClassPassiveAbility(source.Key)));
        IsActive = sources.Count > 0;
    }
}
