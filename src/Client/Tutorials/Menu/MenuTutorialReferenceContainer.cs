/*
 * Looks up the menu controls that tutorial steps point at, by searching the scene below the menu
 * each time a property is read. Nothing is cached, so a result reflects the menu as it is at that
 * moment, and a step should ask again after the menu has changed.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using QV.UI.Menu.Hangar;
using UI.Menu.TopBar;
using UI.Menu.VehicleManagement;

namespace Brakmoor.Client.Tutorials;

/// <summary>Finds the parts of the menu that the tutorials point at.</summary>
public class MenuTutorialReferenceContainer(UIManager menu)
{
    /// <summary>
    /// Several arrows can share this component, so the direction picks the right one.
    /// </summary>
    public Element NextSlotButtonRoot => Home.SceneObject.AllBelow<ChangeObservedSlotButton>()
        .First(arrow => arrow.Direction == ChangeObservedSlotButton.MoveDirection.Next);

    public Element ChangeSlotButtonRoot => Find<HangarSlotInteractionModeController>(Home).AddButton;

    public Element UnlockButtonRoot => Find<HangarSlotInteractionModeController>(Home).UnlockButton;

    public Element ShopButtonRoot => Find<HomeLinks>(Home).ShopButton;

    public Element OfferButtonRoot => Find<HomeLinks>(Home).OffersButton;

    public Element BattleButtonRoot => Home.BattleButton;

    public Element BackButtonRoot => Find<PreviousPanelButton>(Find<TopBarOverlayPanel>(menu));

    protected MenuMainPanel Home => Find<MenuMainPanel>(menu);

    /// <summary>
    /// Hidden panels are searched too. First throws if there is no match.
    /// </summary>
    protected static T Find<T>(Element parent) where T : Component => parent.SceneObject.AllBelow<T>(includeInactive: true).First();
}
