using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The body of a page of the information window, below the title. It is injected once and reused for every opening.</summary>
public abstract class InfoWindowContentBase : Column
{
    protected InfoWindowContentBase() => Gap = Space.Part;

    /// <summary>Shown in the showcase at the window's left.</summary>
    public Element Picture { get; protected init; } = new();

    /// <summary>Asks for the wide window with the large showcase.</summary>
    public virtual bool IsLarge => false;

    public virtual void Setup(SetupDataContainer container) { }
}
