using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The link to the shop.</summary>
public sealed class OpenVehiclesShopButton() : MenuButton(LocalizationKeys.ShopLabelNameKey, "shop");
