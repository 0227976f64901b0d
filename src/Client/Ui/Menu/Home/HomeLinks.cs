/*
 * Builds a column of buttons that each ask for a panel through a signal, and hides those whose
 * panel doesn't exist. Link wires a button and records it while the constructor runs; OnStart then
 * injects the services and checks each recorded panel once.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;
using UI.Menu.VehicleManagement.Widgets;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The home screen's left column. A link appears only if its panel is part of the menu.</summary>
public sealed class HomeLinks : Column
{
    [Dependency] private readonly UIManager _UIManager = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    /// <summary>
    /// Filled by Link. The garage button isn't in it, so OnStart leaves that one alone.
    /// </summary>
    private readonly List<(Button Button, string PanelName)> _links = [];

    public HomeLinks()
    {
        Width = 272;
        Gap = Space.Part;
        Children =
        [
            GarageButton = new OpenSelectedVehicleManagementPanelButton(),
            ShopButton = Link(new OpenVehiclesShopButton(), nameof(InventoryPanel), BadgePaths.Shop),
            Link(new MenuButton("Menu/UI/Home/Chests", "chest"), MenuPanelNames.Chests, BadgePaths.Chests),
            new OfferButtonWidget(
                OffersButton = Link(new MenuButton("Menu/UI/Home/Offers", "offer"), MenuPanelNames.Offers, BadgePaths.Offers)),
        ];
    }

    public OpenSelectedVehicleManagementPanelButton GarageButton { get; }

    public OpenVehiclesShopButton ShopButton { get; }

    public Button OffersButton { get; }

    protected override void OnStart()
    {
        this.Inject();
        foreach (var (button, panelName) in _links)
            button.IsActive = _UIManager.GetPanel(panelName) != null;
    }

    /// <summary>
    /// Returns the button it was given, with its own type, so that the constructor can wire, store
    /// and place it in one expression. The lambda reads _SignalBus at the click, which is why it
    /// can be set before injection.
    /// </summary>
    private T Link<T>(T button, string panelName, string badgePath) where T : MenuButton
    {
        button.Clicked = () => _SignalBus.FireSignal(new RequestChangePanelSignal(panelName));
        button.SceneObject.AddChild(new DefaultBadgeNotificationWidget(badgePath));
        _links.Add((button, panelName));
        return button;
    }
}
