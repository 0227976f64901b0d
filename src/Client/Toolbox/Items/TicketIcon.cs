using System.Globalization;
using Brakmoor.Client.Ui.Kit;
using CommonProtocol.Constants;

namespace QV.UI.Menu;

/// <summary>The picture of a kind of ticket.</summary>
public sealed class TicketIcon : Image
{
    [Dependency] private readonly IResourceLoaderService? _ResourceLoader = null;

    private string _InsertValue = ItemsConstants.TicketId;

    public TicketIcon() => Colour = Hue.Goods("ticket");

    /// <summary>"{0}" is replaced by the ticket's id.</summary>
    public string PathTemplate { get; init; } = "Textures/Icons/Tickets/{0}";

    /// <summary>While true, no picture is loaded. Cleared by <see cref="Setup"/>.</summary>
    public bool Lock { get; set; }

    public void Setup(string ticketId)
    {
        _InsertValue = ticketId;
        Lock = false;
        RefreshImage();
    }

    public void RefreshImage()
    {
        if (Lock)
            return;

        string path = string.Format(CultureInfo.InvariantCulture, PathTemplate, _InsertValue);
        _ResourceLoader?.LoadResourceAsync<Sprite>(path, sprite => this.IfAlive()?.Sprite = sprite);
    }

    protected override void OnStart()
    {
        this.Inject();
        RefreshImage();
    }
}
