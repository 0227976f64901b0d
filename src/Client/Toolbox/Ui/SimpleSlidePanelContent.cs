namespace Brakmoor.Client.Ui.Framework;

/// <summary>A content that needs no setup.</summary>
public class SimpleSlidePanelContent : SlidePanelContentBase
{
    public override void Setup(SetupDataContainer setupData) { }
}
