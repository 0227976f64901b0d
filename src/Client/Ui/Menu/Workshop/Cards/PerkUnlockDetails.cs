using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Names the level of the pass whose perk opens the bench, and leads a player without the pass there.</summary>
public sealed class PerkUnlockDetails : UnlockDetails
{
    private const string PerkId = "workshop_slot_perk";

    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    private readonly Note _ReasonText;
    private readonly Button _Button;

    public PerkUnlockDetails()
    {
        const float ButtonHeight = WorkshopSlotWidgetBase.ButtonHeight;

        Inset = 0;
        _Button = new ChangePanelButton("Menu/UI/BattlePass/SeasonPass", "battle-pass")
        {
            Grow = 1, Height = ButtonHeight, Style = TextStyles.Callout, PanelName = MenuPanelNames.BattlePass,
        };
        Children =
        [
            WorkshopSlotWidgetBase.Explanation("Workshop/Slot/Guest", lines: 4),
            _ReasonText = new Note { Left = 0, Right = 0, Bottom = ButtonHeight + Space.Inner, Height = 32, Colour = Hue.Brass },
            WorkshopSlotWidgetBase.Foot(_Button),
        ];
    }

    public override void Setup()
    {
        if (_BattlePassService == null)
        {
            this.Inject();
            this.Listen<BattlePassPremiumReceivedSignal>(_ => ShowReward());
            this.Listen<BattlePassSeasonChangedSignal>(_ => ShowReward());
        }

        ShowReward();
    }

    private void ShowReward()
    {
        var reward = _BattlePassService.AllCurrentSeasonRewards.FirstOrDefault(reward => reward.ItemId == PerkId);
        _Button.IsActive = reward != null && !_BattlePassService.HasPremium;
        _ReasonText.IsActive = reward != null;
        if (reward != null)
            _ReasonText.SetLocalized(LocalizationKeys.PerkLockedPremiumPass, reward.Level);
    }
}
