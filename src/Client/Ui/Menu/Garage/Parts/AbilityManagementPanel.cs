using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>The screen of an ability.</summary>
public sealed class AbilityManagementPanel() : ItemManagementPanel(ItemType.Ability, FactTileStyle.Wide);
