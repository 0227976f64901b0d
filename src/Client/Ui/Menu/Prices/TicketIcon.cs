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

    /// <summary>The ticket's id takes the place of "{0}".</summary>
    public string PathTemplate { get; init; } = "Textures/Icons/Tickets/{0}";

    /// <summary>No picture is loaded until it is set up.</summary>
    public bool Lock { get; set; }

    public void Setup(string ticketId)
    {
        (_InsertValue, Lock) = (ticketId, false);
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
        ContainerHolder.Container.BuildUp(GetType(), this);
        RefreshImage();
    }
}
