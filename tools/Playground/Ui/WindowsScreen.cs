/*
 * Arranges toasts, the rewards panel and the controls in three columns over a backdrop.
 */
namespace Brakmoor.Playground.Ui;

/// <summary>Toasts, rewards and controls side by side, over the blurred world.</summary>
internal sealed class WindowsScreen : Element
{
    /// <summary>
    /// The first toast's bar and note agree by hand: 4 of 5 is .8, so change them together.
    /// </summary>
    public WindowsScreen() => Children =
    [
        new Backdrop { Shade = Hue.Dusk },
        new Row
        {
            Inset = Space.Edge, Gap = Space.Edge,
            Children =
            [
                new Column
                {
                    // Two columns of 584 are fixed, and the controls take the width that remains.
                    Width = 584, Gap = Space.Panel,
                    Children =
                    [
                        new Toast("trophy", Hue.Success, new Label("Toast/Wins"), new Note("Toast/Progress", 4, 5), .8f),
                        new Toast("warning", Hue.Warning, new Label("Toast/Connection"), new Note("Toast/Trying")),
                    ],
                },
                new RewardsPanel { Width = 584 },
                new ControlsPanel { Grow = 1 },
            ],
        },
    ];
}
