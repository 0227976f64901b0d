/*
 * Builds the question of a merge confirmation: the product's name from SetupData is wrapped in the
 * success colour and formatted into the localized message whose key is in CurrentSetupData.
 */
using Brakmoor.Client.Ui.Framework;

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
        // A missing key becomes an empty string, so Format is not given null.
        MessageText.Value = _Localization.Format(CurrentSetupData.MessageLocalizationKey ?? "", name);
    }

    public readonly record struct SetupData(string ItemName);
}
