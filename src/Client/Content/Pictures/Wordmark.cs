/*
 * Sets the brand icon and the game's name side by side; the capitals follow the invariant culture,
 * so they are the same whatever language the system uses.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>The game's logo and name.</summary>
public sealed class Wordmark : Element
{
    private static readonly TextStyle Letters = TextStyles.Display with { Size = 128, Track = 0.02f };

    public Wordmark()
    {
        Flow = Flow.Row;
        Gap = Space.Panel;
        Children =
        [
            new Icon("brand", size: 120) { Colour = Hue.Gorse },
            new Text(Letters) { Value = Game.Name.ToUpperInvariant(), Colour = Hue.Bone },
        ];
    }
}
