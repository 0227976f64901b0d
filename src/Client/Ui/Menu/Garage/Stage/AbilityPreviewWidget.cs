using Brakmoor.Client.Content;
using QV.UI;
using QV.UI.Menu;

namespace UI.Menu.VehicleManagement.Widgets;

/// <summary>Shows an ability's picture, since abilities have no model.</summary>
public sealed class AbilityPreviewWidget : ItemStage
{
    private readonly ItemPreviewWidget _Dummy;

    public AbilityPreviewWidget() : base(hovers: true) =>
        _Dummy = Stage.Add(new ItemPreviewWidget { Left = ShowStage.TableX - 280, Top = 130, Width = 560, Height = 560 });

    public override void Setup(InventoryItemDescriptor item)
    {
        base.Setup(item);
        _Dummy.Setup(item);
    }
}
