/*
 * Shows a coloured plate with a description inside a notification dialog. The constructor adds the
 * plate through Extras, and Setup fills it from a second entry in the container,
 * DialogWindowColorDescriptionData, after the base has handled the usual dialog data.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>A question about one thing, which is named on a plate in its colour.</summary>
[Window("DialogWindowWithDescription")]
public sealed class NotificationDialogWindowWithDescription : NotificationDialogWindow
{
    private readonly Plate _ColoredHeader;
    private readonly Label _DescriptionText;

    [Template("Prefabs/UI/Windows/DialogWindowWithDescription")]
    public NotificationDialogWindowWithDescription() => Extras =
    [
        _ColoredHeader = new Plate(Hue.Iron)
        {
            Flow = Flow.Column, Padding = (24, Space.Part),
            Children = [_DescriptionText = new Label { Lines = 3 }],
        },
    ];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        var (colour, description) = setupDataContainer.Get<DialogWindowColorDescriptionData>();
        _ColoredHeader.Colour = colour;
        // The text colour is derived from the plate's colour, so the two must change together.
        _DescriptionText.Colour = Hue.On(colour);
        _DescriptionText.Value = description ?? "";
    }
}
