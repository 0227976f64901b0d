using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace QV.UI.Markers;

/// <summary>The button that buys a level. It is there only with the premium pass, and only at the next level.</summary>
public sealed class BPPurchasePointsMarkerWidget(int level) : Element
{
    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    private Button? _Button;

    protected override void OnCreated()
    {
        this.Inject();
        this.ListenWhileEnabled<BattlePassExperienceChangedSignal>(_ => Refresh());
        this.ListenWhileEnabled<BattlePassPremiumReceivedSignal>(_ => Refresh());
    }

    protected override void OnEnabled() => Refresh();

    private void Refresh()
    {
        bool isOffered = _BattlePassService.HasPremium && _BattlePassService.CurrentLevel + 1 == level;
        if (isOffered)
        {
            _Button ??= SceneObject.AddChild(
                new Button("Menu/UI/BattlePass/BuyLevel") { Inset = 0, Clicked = _BattlePassService.PurchaseLevel });
            _Button.ShowPrice(_BattlePassService.NextLevelPrice());
        }

        _Button?.IsActive = isOffered;
    }
}
