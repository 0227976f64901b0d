/*
 * Picks one of two phrases for a single line of text. Once BattlePassAvailable is true it shows a
 * fixed phrase without a number; until then it shows the required level from remote config.
 * Services are injected first, and the text is then worked out on creation and again at each
 * player level change.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Names the player level at which the pass opens. If the player has it, the season starts with the next menu.</summary>
public sealed class BPLevelRequiredText() : BoneText(TextStyles.Note, "", [])
{
    [Dependency] private readonly RemoteConfigService _RemoteConfigService = null!;
    [Dependency] private readonly ABTestService _ABTestService = null!;
    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    protected override void OnCreated()
    {
        this.Inject();
        this.Listen<PlayerLevelChangedSignal>(_ => RefreshText());
        RefreshText();
    }

    private void RefreshText()
    {
        if (_BattlePassService.BattlePassAvailable)
        {
            SetLocalized("Menu/UI/BattlePass/OpensAfterBattle");
            return;
        }

        // The experiment group decides only which config key is read; the phrase around the number
        // is the same for both groups.
        string key = _ABTestService.IsInExperimentGroup ? "BP_required_level_experimental" : BattlePassService.RequiredLevelKey;
        SetLocalized("Menu/UI/Map/OpensAtLevel", _RemoteConfigService.GetValue<int>(key));
    }
}
