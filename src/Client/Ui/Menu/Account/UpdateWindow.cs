/*
 * Tells the player to update, with one button to quit and one to open the store page. The
 * constructor builds both; Setup then checks the address from the backend and decides whether the
 * update button is available. That button's IsActive is the shared state from then on: it sets the
 * quit button's role and the target of the Enter key.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Platform;
using Common.Core.Features.BackendLogging;

namespace UI.Common;

/// <summary>Says that the server needs another version of the game, and leads to the download page if there is one.</summary>
[Window("UpdatePopupWindow")]
public sealed class UpdateWindow : WindowBase<bool>
{
    [Dependency] private readonly BackendEventProcessor _Backend = null!;

    private readonly Button _Button, _quitButton;

    [Template("Prefabs/UI/Windows/UpdatePopupWindow")]
    public UpdateWindow()
    {
        Content =
        [
            new Panel
            {
                Width = 640, Flow = Flow.Column, Padding = Space.Panel, Gap = Space.Part,
                Children =
                [
                    new Heading("Error/NewAppVersion/Title") { Lines = 2 },
                    new Body("Error/NewAppVersion/Message"),
                    new Note("Error/NewAppVersion/Hint") { Lines = 0, Colour = Hue.Fog },
                    new Row
                    {
                        Gap = Space.Part, Padding = new Edges(0, Space.Part, 0, 0),
                        Children =
                        [
                            _quitButton = new Button("Loading/Quit") { Height = 80, Grow = 1, Clicked = CloseWindow },
                            _Button = new Button("SystemErrorWrongVersionUpdate")
                            {
                                Role = Role.Main, Height = 80, Grow = 1, Clicked = OpenMarketPage,
                            },
                        ],
                    },
                ],
            },
        ];
    }

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        // Without a usable web address the update button is hidden, and quitting becomes the main
        // action, so the window still has one highlighted button.
        _Button.IsActive = Application.IsWebAddress(_Backend.PlatformMarketUri);
        _quitButton.Role = _Button.IsActive ? Role.Plain : Role.Main;
    }

    /// <summary>
    /// Leaves the window open, so the player finds it again on returning from the page.
    /// </summary>
    public void OpenMarketPage() => World.Application.OpenAddress(_Backend.PlatformMarketUri);

    /// <summary>
    /// Enter clicks whichever button has the main role, through the same handler as a pointer
    /// click.
    /// </summary>
    protected override void OnUpdate()
    {
        if (IsEnterPressed)
            (_Button.IsActive ? _Button : _quitButton).Click();
    }
}
