namespace Brakmoor.Client.Ui.Kit;

/// <summary>The name and health above a vehicle. The name is always Bone; the bar tells the side.</summary>
public sealed class NameMark : Element
{
    /// <summary>The health in one division of a bar.</summary>
    public const float HealthInPart = 25_000;

    private readonly Note _name;

    public NameMark(Colour team)
    {
        Width = 240;
        Height = 52;
        Children =
        [
            _name = new Note { Top = 0, IsPlain = true, Halo = Hue.Halo },
            Health = new Bar(team) { Bottom = 0, Width = 144, Height = 16, Value = 1, Track = Hue.Ink.Fade(.75f) },
        ];
    }

    public Bar Health { get; }
    public string Player { set => _name.Value = value; }
    public float MostHealth { set => Health.Parts = value / HealthInPart; }
}
