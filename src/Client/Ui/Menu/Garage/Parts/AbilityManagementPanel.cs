using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using UI.Menu.VehicleManagement.Widgets;

namespace QV.UI.Menu;

/// <summary>The screen of an ability.</summary>
public sealed class AbilityManagementPanel() : ItemManagementPanel(ItemType.Ability, new AbilityPreviewWidget(), FactTileStyle.Wide);
