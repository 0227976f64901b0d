using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Names the player level at which the pass opens.</summary>
public sealed class BPLevelRequiredText() : BoneText(TextStyles.Note, "", [])
{
    [Dependency] private readonly RemoteConfigService _RemoteConfigService = null!;
    [Dependency] private readonly ABTestService _ABTestService = null!;

    protected override void OnCreated()
    {
        this.Inject();
        string key = _ABTestService.IsInExperimentGroup ? "BP_required_level_experimental" : BattlePassService.RequiredLevelKey;
        SetLocalized("Menu/UI/Map/OpensAtLevel", _RemoteConfigService.GetValue<int>(key));
    }
}
