/*
 * Shows a text field and a send button, reached by a click or by Enter in the field. Both ways end
 * in Send, which queues a success notice and closes the window.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Platform;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Offers a comment box after a low rating. There is nobody to receive the comment, so it is not read.</summary>
[Window("RateCommentWindow")]
public sealed class RateCommentWindow : WindowBase<bool>
{
    [Dependency] private readonly ILocalization _Localization = null!;

    private readonly Field _CommentBox;
    /// <summary>
    /// The field's Entered handler refers to this button although the button is created after the
    /// field. That works because the handler reads it only when Enter is pressed, not while the
    /// constructor runs.
    /// </summary>
    private readonly Button _sendButton;

    [Template("Prefabs/UI/Windows/RateCommentWindow")]
    public RateCommentWindow() => Content =
    [
        new Panel
        {
            Width = 808, Flow = Flow.Column, Padding = Space.Panel, Gap = Space.Part,
            Children =
            [
                new Row { Children = [new Heading("Menu/UI/RateUs/Texts/Comment") { Grow = 1 }, CloseButton = new IconButton("close", 48)] },
                _CommentBox = new Field { MaxLength = 500, Entered = () => _sendButton!.Click() },
                _sendButton = new Button("Menu/UI/RateUs/Buttons/Send") { Role = Role.Main, Height = 80, Clicked = Send },
            ],
        },
    ];

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride { get; } = [TopBarVisibleElementKey.None];

    protected override void OnCameToFront() => _CommentBox.TakeFocus();

    private void Send()
    {
        // The notice goes out over the signal bus and not into this window, which closes right
        // after.
        var notice = new MenuNotificationDescriptor(_Localization.Get("Menu/UI/RateUs/Texts/ReviewSent"), MenuNotificationIconType.Success);
        SignalBus.FireSignal(new EnqueueNotificationSignal(notice));
        CloseWindow();
    }
}
