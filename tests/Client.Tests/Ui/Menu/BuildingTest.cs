using Brakmoor.Client.Features;
using CommonProtocol.Constants;
using QV.UI.StrategicMap;

namespace Brakmoor.Client.Tests.Ui.Menu;

/// <summary>A test of a building on the moor, for a wealthy player of the level that opens all three.</summary>
public abstract class BuildingTest : MenuTest
{
    protected BuildingTest()
    {
        Game.ReachLevel(11).StartSeason();
        PlayerScript.Give(ItemsConstants.CurrencySoft, 100_000);
        PlayerScript.Give(ItemsConstants.CurrencyHard, 1_000);
        Game.CloseAllWindows();
    }

    protected ItemsService Items => Game.Get<ItemsService>();

    protected VehicleManagementService Vehicles => Game.Get<VehicleManagementService>();

    protected long Brass => Items.GetItemCount(ItemsConstants.CurrencySoft);

    /// <summary>Goes there by its marker on the map.</summary>
    /// <param name="marker">The key of what the marker says.</param>
    protected void Enter(string marker)
    {
        Fire(new RequestChangePanelSignal(nameof(StrategicModePanel)));
        Settle();
        Click(marker);
    }

    protected void Skip(TimeSpan time)
    {
        Game.Time.Skip(time);
        Settle();
    }
}
