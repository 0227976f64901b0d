/*
 * Switches between a button that offers the doubling and a row that confirms it. Offer has to come
 * first, as it gives the button its handler; GameEndPanel disables the button while an answer is
 * pending and calls Congratulate once a reward arrives.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Offers to double the reward for an advert, and afterwards says that it is doubled.</summary>
public sealed class X2ButtonWidget : Element
{
    private readonly Row _CongratulateMode;

    public X2ButtonWidget() => Children =
    [
        Button = new Button("Game/UI/End/DoubleReward", "advert") { Inset = 0 },
        _CongratulateMode = new Row
        {
            Gap = Space.Part, IsActive = false,
            Children = [new Icon("check", 40) { Colour = Hue.Success }, new Heading("Game/UI/End/Doubled") { Colour = Hue.Success }],
        },
    ];

    public Button Button { get; }

    public void Offer(Action onClick)
    {
        // Assigned rather than added, so a repeated Offer replaces the handler instead of running
        // it twice.
        Button.Clicked = onClick;
        Button.IsDisabled = false;
        Button.IsActive = true;
        _CongratulateMode.IsActive = false;
    }

    public void Congratulate()
    {
        Button.IsActive = false;
        _CongratulateMode.IsActive = true;
    }
}
