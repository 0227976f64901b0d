using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One reward of a holiday's step, greyed and ticked off once the step is completed.</summary>
internal sealed class HolidayRewardInventoryItemHostContainer
{
    private readonly CheckMark _tick = new() { Right = Space.Inner, Top = Space.Inner };

    public HolidayRewardInventoryItemHostContainer() => Host.SceneObject.AddChild(_tick);

    public InventoryItemHost Host { get; } = new(InventoryItemWidgetType.Small)
    {
        Width = HolidayRewardWidget.CardWidth - 2 * Space.Inner, IsLoot = true,
    };

    public void Setup(bool completed)
    {
        Host.IsGreyed = completed;
        _tick.IsActive = completed;
    }
}
