using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>For buttons that start a real-money purchase.</summary>
public static class StorePriceExtensions
{
    /// <summary>Without a price the button says so and stays usable: a click makes the game connect again.</summary>
    public static void ShowStorePrice(this Button button, string? price)
    {
        if (string.IsNullOrEmpty(price))
            button.Text = "Menu/Store/NotConnected";
        else
            button.Caption.Value = price;
    }
}
