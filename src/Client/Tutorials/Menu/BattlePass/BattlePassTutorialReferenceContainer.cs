using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Tutorials;

/// <summary>Finds the parts of the pass and the garage that the pass tutorial points at.</summary>
public sealed class BattlePassTutorialReferenceContainer(UIManager menu) : MenuTutorialReferenceContainer(menu)
{
    private readonly BattlePassPanel _pass = Find<BattlePassPanel>(menu);
    private readonly VehicleManagementPanel _garage = Find<VehicleManagementPanel>(menu);

    public Element BattlePassBadgeWidget => Find<BattlePassButton>(Home);

    /// <summary>The season's column, to which finished challenges fly.</summary>
    public Element BattlePassWidget => _pass.SeasonWidget;

    public BPChallengesTab BPChallengesTab => _pass.ChallengesTab;

    public BPRewardsTab BPRewardsTab => _pass.RewardsTab;

    /// <summary>Holds the cells of the rewards track.</summary>
    public QVMarkerCanvas RewardsMarkerCanvas => BPRewardsTab.MarkerCanvas;

    public TabGroup BPTabGroup => _pass.TabGroup;

    public Element RewardsButton => BPTabGroup.SceneObject.AllBelow<TabSwitch>().ElementAt(BattlePassPanel.RewardsTabIndex);

    public Element VehicleManagementButton => Find<HomeLinks>(Home).GarageButton;

    public ItemSlotWidget? AbilitySlot =>
        _garage.SceneObject.AllBelow<ItemSlotWidget>().FirstOrDefault(slot => slot.RelevantItemType == ItemType.Ability);

    public GenericSlidingPanel SlidingArea => Find<GenericSlidingPanel>(_garage);

    public SlotContentsSelectionWidget SlotSelection => Find<SlotContentsSelectionWidget>(_garage);
}
