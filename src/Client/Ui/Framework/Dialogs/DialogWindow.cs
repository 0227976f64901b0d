/*
 * Builds the shared dialog layout once in the constructor and refills it from
 * DialogWindowSetupData on each Setup. Setup stores the data first and then applies texts and
 * buttons, because these steps and MainButton read CurrentSetupData. A press runs a virtual
 * handler that only closes the window here; subclasses override it to close with a result. The
 * column for extra content stays hidden until a subclass sets Extras.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>A title, a message, a hint and one or two buttons. The default button is on the right, and Enter presses it.</summary>
public abstract class DialogWindow<TResult> : WindowBase<TResult>
{
    protected const float PanelWidth = 640;

    private const int MessageMaxLinesCount = 20;
    private const float ButtonHeight = 80, CloseSize = 48;

    private readonly Column _extras;
    private readonly Button _DeclineButton;

    protected DialogWindow() => Content =
    [
        Frame = new Panel
        {
            Width = PanelWidth, Flow = Flow.Column, Padding = new Edges(Space.Panel, 24, Space.Panel, Space.Panel), Gap = Space.Part,
            Children =
            [
                new Row
                {
                    Gap = Space.Part,
                    Children = [TitleText = new Heading { Grow = 1, Lines = 2 }, CloseButton = new IconButton("close", CloseSize)],
                },
                MessageText = new Body { Lines = MessageMaxLinesCount - 1 },
                HintText = new Note { Lines = 0, Colour = Hue.Fog },
                _extras = new Column { Gap = Space.Part, IsActive = false },
                new Row
                {
                    Gap = Space.Part, Padding = new Edges(0, Space.Part, 0, 0),
                    Children =
                    [
                        _DeclineButton = new Button { Height = ButtonHeight, Grow = 1, Clicked = OnDeclineButtonPressed },
                        AcceptButton = new Button { Height = ButtonHeight, Grow = 1, Clicked = OnAcceptButtonPressed },
                    ],
                },
            ],
        },
    ];

    public override List<TopBarVisibleElementKey>? TopBarElementsVisibilityOverride => CurrentSetupData._OverrideTopBarElements;

    protected DialogWindowSetupData CurrentSetupData { get; private set; }

    protected Panel Frame { get; }

    protected Text TitleText { get; }

    /// <summary>A subclass may move it into its <see cref="Extras"/>, and the hint too.</summary>
    protected Text MessageText { get; }

    protected Text HintText { get; }

    protected Button AcceptButton { get; }

    /// <summary>Extra content that a subclass puts between the hint and the buttons.</summary>
    protected IReadOnlyList<SceneObject> Extras
    {
        // Runs from a subclass constructor, after the base constructor has created _extras, so the
        // column can be filled here.
        init
        {
            _extras.Children = value;
            _extras.IsActive = true;
        }
    }

    /// <summary>
    /// Falls back to Accept when a risky dialog shows no Decline button, so that Enter does not
    /// press a hidden button.
    /// </summary>
    private Button MainButton => CurrentSetupData.IsRisky && _DeclineButton.IsActive ? _DeclineButton : AcceptButton;

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        // Stored before the base call, so that TopBarElementsVisibilityOverride already answers
        // for this dialog while the base sets up.
        CurrentSetupData = setupDataContainer.Get<DialogWindowSetupData>();
        base.Setup(setupDataContainer);
        CloseButton?.IsActive = !CurrentSetupData.HideCloseButton;
        SetupTexts();
        SetupButtons();
    }

    protected virtual void SetupTexts()
    {
        var data = CurrentSetupData;
        TitleText.SetLocalized(data.TitleLocalizationKey ?? "");
        TitleText.Colour = data.HeaderColor ?? Hue.Bone;
        // Null and an empty string both fall through to the localised message.
        if (data.NoLocalizeMessageText is { Length: > 0 } message)
            MessageText.Value = message;
        else
            MessageText.SetLocalized(data.MessageLocalizationKey ?? "");

        HintText.SetLocalized(data.HintLocalizationKey ?? "");
        // Decided on the resulting text and not on the key, so a key that yields an empty text
        // hides its line too.
        MessageText.IsActive = MessageText.Value != "";
        HintText.IsActive = HintText.Value != "";
        AcceptButton.Text = data.AcceptLocalizationKey is { Length: > 0 } accept ? accept : LocalizationKeys.Ok;
        AcceptButton.Price = data.AcceptPrice;
        _DeclineButton.Text = data.DeclineLocalizationKey is { Length: > 0 } decline ? decline : "Menu/Dialog/Cancel";
    }

    protected virtual void OnAcceptButtonPressed() => CloseWindow();

    protected virtual void OnDeclineButtonPressed() => CloseWindow();

    protected override void OnUpdate()
    {
        if (IsEnterPressed)
            MainButton.Click();
    }

    private void SetupButtons()
    {
        // Must precede the reads of MainButton below, which depend on whether Decline is active.
        // The other layouts show Accept alone.
        _DeclineButton.IsActive = CurrentSetupData.ButtonLayoutType == DialogWindowButtonLayoutType.DeclineAcceptLayout;
        AcceptButton.Role = Role.Risk;
        _DeclineButton.Role = Role.Plain;
        // Overrides one of the two roles just set: a risky question ends with Decline as Main and
        // Accept as Risk, an ordinary one with Accept as Main and Decline as Plain.
        MainButton.Role = Role.Main;
        // The highest index puts the main button last in the row, on the right. It is set on each
        // Setup because the main button can differ between dialogs.
        MainButton.SceneObject.Index = int.MaxValue;
    }
}
