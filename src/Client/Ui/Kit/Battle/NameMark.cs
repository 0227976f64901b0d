namespace Brakmoor.Client.Ui.Kit;

/// <summary>The name and health above a vehicle. The name is always Bone; the bar's colour shows the team.</summary>
public sealed class NameMark : Element
{
    /// <summary>The health in one division of a bar.</summary>
    public const float HealthInPart = 25_000;

    private const float MarkHeight = 54, BarWidth = 144, BarHeight = 16, SmallestBar = .5f;

    public static readonly Vector2 Size = new(360, MarkHeight);

    /// <summary>The area of the small bar, measured from the centre of the mark.</summary>
    public static readonly Rect SmallBar =
        Rect.Around(new Vector2(0, (BarHeight - MarkHeight) / 2), BarWidth * SmallestBar, BarHeight * SmallestBar);

    private readonly Callout _name;

    public NameMark()
    {
        Width = Size.X;
        Height = Size.Y;
        Children =
        [
            _name = new Callout { Top = 0, IsPlain = true },
            Health = new Bar(Hue.Ally) { Bottom = 0, Width = BarWidth, Height = BarHeight, Value = 1, Track = Hue.Ink.Fade(.75f) },
        ];
    }

    public Bar Health { get; }
    public float NameWidth => Math.Max(_name.Width, Health.Width);
    public string Player { set => _name.Value = value; }
    public float MaxHealth { set => Health.Parts = value / HealthInPart; }

    /// <summary>1 shows the name and the full bar, 0 only a small bar.</summary>
    public float Detail
    {
        set
        {
            _name.IsActive = value > .01f;
            _name.Colour = Hue.Bone.Fade(value);
            Health.Box.LocalScale = new Vector3(MathX.Lerp(SmallestBar, 1, value));
        }
    }
}
