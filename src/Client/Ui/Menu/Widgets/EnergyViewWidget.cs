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
    private int _sumEnergy, _maxEnergy;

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

    public void RefreshMaxEnergy(int maxEnergy)
    {
        _maxEnergy = maxEnergy;
        Refresh();
    }

    public void RefreshSumEnergy(int sumEnergy)
    {
        _sumEnergy = sumEnergy;
        Refresh();
    }

    protected override void OnStart() => this.Inject();

    private void Refresh()
    {
        _bar.Parts = _maxEnergy;
        _bar.GrowTo(_maxEnergy > 0 ? (float)_sumEnergy / _maxEnergy : 0);
        _text.Value = $"{_sumEnergy.ToSpacedString()}<color=fog> / {_maxEnergy.ToSpacedString()}</color>";
    }

    private void Explain() => _UIWindowsService.OpenInfoWindow<EnergyInfoWindowLayout>(origin: this);
}
