using Brakmoor.Client.Ui.Kit;

namespace UI.Menu.Settings;

/// <summary>A toggle that also shows its state as text.</summary>
public sealed class SettingsToggle : Element
{
    private readonly Toggle _toggle;
    private readonly Body _SelectedText;
    private string _OnTextLabel = "", _OffTextLabel = "";

    public SettingsToggle()
    {
        Flow = Flow.RightRow;
        Gap = Space.Part;
        Children = [_SelectedText = new Body { Lines = 1, Colour = Hue.Fog }, _toggle = new Toggle { Changed = OnSwitched }];
    }

    /// <summary>Called with the new state when the player toggles it.</summary>
    public Action<bool>? OnClick { get; set; }

    public bool On => _toggle.IsOn;

    /// <summary>Both texts are localization keys.</summary>
    public void Setup(string onText, string offText, bool initialValue)
    {
        _OnTextLabel = onText;
        _OffTextLabel = offText;
        _toggle.IsOn = initialValue;
        Refresh();
    }

    public void Refresh() => _SelectedText.SetLocalized(On ? _OnTextLabel : _OffTextLabel);

    private void OnSwitched(bool isOn)
    {
        Refresh();
        OnClick?.Invoke(isOn);
    }
}
