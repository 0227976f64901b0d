using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>Passive abilities in one labelled group for each source. Hidden while there are none.</summary>
public sealed class PassiveAbilitySection : Column
{
    private readonly List<LabeledPassiveAbilityWidgetGroup> _groups = [];

    public PassiveAbilitySection() => Gap = 12;

    public void Setup(IEnumerable<PassiveAbilityInfo>? fixedAbilities)
    {
        var sources = (fixedAbilities ?? []).GroupBy(ability => ability.SourceType).ToList();
        while (_groups.Count < sources.Count)
            _groups.Add(SceneObject.AddChild(new LabeledPassiveAbilityWidgetGroup(BottomLineContentOptions.LockOpen)));

        foreach (var (index, group) in _groups.Index())
        {
            group.IsActive = index < sources.Count;
            if (group.IsActive)
                group.Setup([.. sources[index]], LocalizationKeys.ClassPassiveAbility(sources[index].Key));
        }

        IsActive = sources.Count > 0;
    }
}
