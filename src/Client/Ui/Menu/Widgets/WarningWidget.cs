using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A line of warning, hidden until it is enabled.</summary>
public sealed class WarningWidget : Row
{
    private readonly Note _WarningText;

    public WarningWidget()
    {
        IsActive = false;
        Gap = Space.Inner;
        Children =
        [
            new Icon("warning", 24) { Colour = Hue.Warning },
            _WarningText = new Note { Grow = 1, Lines = 0, Colour = Hue.Warning },
        ];
    }

    public void SetupWarning(string localizationKey) => _WarningText.SetLocalized(localizationKey);

    public void Enable(bool value) => IsActive = value;

    /// <summary>Put into a purchase window's setup data to show a warning.</summary>
    public sealed record WarningWidgetData(string WarningLocalizationKey);
}
