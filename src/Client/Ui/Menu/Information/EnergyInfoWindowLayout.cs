using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The page that explains a vehicle's energy.</summary>
public sealed class EnergyInfoWindowLayout : InfoLayoutBase
{
    protected override string TitleKey => "Menu/InformationWindow/Energy/Title";

    public override Type GetContentType() => typeof(EnergyInfoWindowContent);
}

/// <summary>The fixed picture and text of the energy page.</summary>
public sealed class EnergyInfoWindowContent : InfoWindowContentBase
{
    public EnergyInfoWindowContent()
    {
        Picture = new Icon("energy", 176);
        Children = [new Body("Menu/InformationWindow/Energy/Description")];
    }
}
