using Brakmoor.Client.Ui.Kit;

namespace UI.Menu.Settings;

/// <summary>A switch that also says its state in a word.</summary>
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

    /// <summary>The player switched it, to this state.</summary>
    public Action<bool>? OnClick { get; set; }

    public bool On => _toggle.IsOn;

    /// <summary>The two texts are keys.</summary>
    public void Setup(string onText, string offText, bool initialValue)
    {
        (_OnTextLabel, _OffTextLabel, _toggle.IsOn) = (onText, offText, initialValue);
        Refresh();
    }

    public void Refresh() => _SelectedText.Say(On ? _OnTextLabel : _OffTextLabel);

    private void OnSwitched(bool isOn)
    {
        Refresh();
        OnClick?.Invoke(isOn);
    }
}
