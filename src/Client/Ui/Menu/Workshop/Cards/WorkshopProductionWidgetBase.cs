using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A card with a recipe: running, finished, or ready to be repeated.</summary>
public abstract class WorkshopProductionWidgetBase(Sprite bench, WorkshopProductionWidgetCore core) : WorkshopSlotWidgetBase(bench)
{
    protected WorkshopProductionWidgetCore Core => core;

    public void SetupShardInfo(string recipeId) => core.Setup(recipeId);

    public void SetProductionProgress(float value) => core.DisplayProductionProgress(value);

    public void PlayCollected() => core.PlayCollected();

    public override void Cleanup() => core.ReleaseCard();

    protected static IconButton CreateCancelButton() => new("close", ButtonHeight) { Width = 64, IconSize = 28 };
}
