using System.Collections;
using Assets.Scripts.UI.Menu.Inventory;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Ads;
using QV.UI;
using QV.UI.Menu;
using QV.UI.Menu.Inventory;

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
