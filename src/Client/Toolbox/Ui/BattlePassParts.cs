using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace Brakmoor.Client.Toolbox;

/// <summary>A card for one reward of the pass, outside the track.</summary>
public sealed class BPRewardWidget : Element
{
    private readonly InventoryItemHost _ItemHost = new(InventoryItemWidgetType.Small);

    public BPRewardWidget() => Children = [_ItemHost];

    public void Initialize(InventoryItemWidgetData data) => _ItemHost.SetHostData(data);
}

/// <summary>Three amounts side by side, for a season's savings. Its owner fills them in.</summary>
public sealed class BPSeasonBankWidget : Row
{
    public BPSeasonBankWidget()
    {
        Gap = Space.Part;
        Children = [SoftAmount, HardAmount, KeysAmount];
    }

    public Label SoftAmount { get; } = new();
    public Label HardAmount { get; } = new();
    public Label KeysAmount { get; } = new();
}
