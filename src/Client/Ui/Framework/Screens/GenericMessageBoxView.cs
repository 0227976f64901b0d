using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace MorvelLib.UI;

/// <summary>The panel of a message box, styled like a dialog. Its texts may come from a server, so they are never markup.</summary>
public sealed class GenericMessageBoxView : Panel, IMessageBoxView
{
    private const float ButtonHeight = 80;

    private static readonly string[] Sprites = ["warning", "info", "lock", "signal", "clock"];

    private readonly Heading _caption;
    private readonly Body _description;
    private readonly Icon _icon;
    private readonly Row _buttons;
    private readonly Button _buttonA, _buttonB;
    private readonly ClickGuard _clickGuard;

    public GenericMessageBoxView(Action pressA, Action pressB)
    {
        Width = 808;
        Flow = Flow.Column;
        Padding = Space.Panel;
        Gap = Space.Part;
        var group = new CanvasGroup();
        Components = [group, _clickGuard = new ClickGuard(group)];
        Children =
        [
            new Row
            {
                Gap = Space.Part,
                Children =
                [
                    _icon = new Icon(size: 48) { Colour = Hue.Warning },
                    _caption = new Heading { Grow = 1, Lines = 2, IsPlain = true },
                ],
            },
            _description = new Body { Lines = 16, IsPlain = true },
            _buttons = new Row
            {
                Gap = Space.Part, Padding = new Edges(0, Space.Part, 0, 0),
                Children =
                [
                    _buttonB = new Button { Height = ButtonHeight, Grow = 1, Clicked = pressB },
                    _buttonA = new Button { Role = Role.Main, Height = ButtonHeight, Grow = 1, Clicked = pressA },
                ],
            },
        ];
    }

    public string Caption { set => _caption.Value = value; }

    public string Description { set => _description.Value = value; }

    public string Icon { set => _icon.Image = value; }

    public string ButtonA { set => _buttonA.Caption.Value = value; }

    public string ButtonB { set => _buttonB.Caption.Value = value; }

    public void UpdateView()
    {
        _icon.IsActive = Sprites.Contains(_icon.Image);
        _buttonA.IsActive = _buttonA.Caption.Value != "";
        _buttonB.IsActive = _buttonB.Caption.Value != "";
        _buttons.IsActive = _buttonA.IsActive || _buttonB.IsActive;
    }

    public void ShowDescription(bool show) => _description.IsActive = show;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _clickGuard.Hold();
    }
}
