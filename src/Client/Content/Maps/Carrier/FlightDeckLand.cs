namespace Brakmoor.Client.Content;

/// <summary>The outline of the flight deck, at height 0. There is no terrain: the decks and ramps are props.</summary>
public sealed class FlightDeckLand : Land
{
    public override Vector2 Half { get; } = new(Ship.Outline.Max(station => -station.Port), Ship.DeckEnd);

    public override float Height(float x, float z) => 0;

    public override float Outside(float x, float z)
    {
        var station = Ship.StationAt(z);
        return MathF.Max(MathF.Abs(z) - Ship.DeckEnd, MathF.Max(station.Port - x, x - station.Starboard));
    }

    public override Collider? CreateCollider() => null;
}
