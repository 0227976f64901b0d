using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>How much of a vehicle's energy its weapons use, with a button that explains energy.</summary>
public sealed class EnergyViewWidget : Row
{
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly Bar _bar;
    private readonly Text _text;

    public EnergyViewWidget()
    {
        Gap = Space.Inner;
        Children =
        [
            new Icon("energy", 28),
            _bar = new Bar(Hue.Success) { Grow = 1, Height = 16 },
            _text = new Label { Style = TextStyles.Callout },
            new IconButton("info", 40) { IconSize = 24, Clicked = Explain },
        ];
    }

    public void Refresh(int sumEnergy, int maxEnergy)
    {
        _bar.Parts = maxEnergy;
        _bar.GrowTo(maxEnergy > 0 ? (float)sumEnergy / maxEnergy : 0);
        _text.Value = $"{sumEnergy.ToSpacedString()}<color=fog> / {maxEnergy.ToSpacedString()}</color>";
    }

    protected override void OnStart() => this.Inject();

    private void Explain() => _UIWindowsService.OpenInfoWindow<EnergyInfoWindowLayout>(origin: this);
}
