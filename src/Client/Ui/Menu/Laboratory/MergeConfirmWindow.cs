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

namespace QV.UI.Menu;

/// <summary>Asks whether to merge, with the product's name in the message.</summary>
[Window("ConfirmMergeWindow")]
public sealed class MergeConfirmWindow : NotificationDialogWindow
{
    private const string _WrapColor = "success";

    [Dependency] private readonly ILocalization _Localization = null!;

    [Template("Prefabs/UI/Windows/ConfirmMergeWindow")]
    public MergeConfirmWindow() { }

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        string name = InventoryItemDescriptorExtensions.WrapColor(setupDataContainer.Get<SetupData>().ItemName, _WrapColor);
        MessageText.Value = _Localization.Format(CurrentSetupData.MessageLocalizationKey ?? "", name);
    }

    public readonly record struct SetupData(string ItemName);
}
