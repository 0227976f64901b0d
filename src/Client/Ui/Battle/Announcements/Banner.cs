/*
 * Fills one plate with an icon and localized words in a shared colour, then leaves the timing to
 * Announcement.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A few words with their icon, on a plate.</summary>
public sealed class Banner : Announcement
{
    private readonly Icon _icon = new();
    private readonly Label _words = new();

    public Banner()
    {
        Flow = Flow.Row;
        Padding = (Space.Inner, 0);
        Components = [new MarkerObstacle()];
        Children =
        [
            new Plate(Hue.OverBattle) { Height = 56, Flow = Flow.Row, Gap = Space.Part, Padding = (24, 0), Children = [_icon, _words] },
        ];
    }

    public void Show(string icon, Colour colour, float seconds, string key, params object[] values)
    {
        _icon.Image = icon;
        _icon.Colour = _words.Colour = colour;
        _words.SetLocalized(key, values);
        // Comes last, so the new content is in place before the slide starts. A second Show
        // replaces the first and restarts it.
        Play(seconds);
    }
}
