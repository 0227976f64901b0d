/*
 * A row with two forms, between which its owner switches by calling one of the two Setup methods;
 * it keeps no item itself and passes clicks on.
 */
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>Says which vehicle a part is on, with a button that takes it off.</summary>
public sealed class UnequipSection : Row
{
    private readonly CheckMark _mark;
    private readonly Body _label;
    private readonly Button _button;

    public UnequipSection()
    {
        Height = 64;
        Gap = 12;
        Children =
        [
            _mark = new CheckMark(),
            _label = new Body { Grow = 1, Lines = 2 },
            _button = new Button("Menu/UI/Interaction/Unequip") { Clicked = () => OnUnequipButtonClicked?.Invoke() },
        ];
    }

    /// <summary>
    /// Read at the time of the click, because an object initializer sets it only after the
    /// constructor has built the button. While it is null, a click does nothing.
    /// </summary>
    public Action? OnUnequipButtonClicked { get; set; }

    /// <param name="caption">Already localized.</param>
    public void SetupUnequipable(string caption)
    {
        _mark.IsActive = _button.IsActive = true;
        _label.Value = caption;
        _label.Colour = Hue.Bone;
    }

    public void SetupNonUnequipable()
    {
        // Each form sets the mark, button, text and colour, so the calls may come in any order.
        _mark.IsActive = _button.IsActive = false;
        _label.SetLocalized("Menu/UI/EquippedStatus/None");
        _label.Colour = Hue.Fog;
    }
}
