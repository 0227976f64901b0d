namespace Brakmoor.Client.Ui.Kit;

/// <summary>
/// An ability or weapon in battle. The dark part sweeps away clockwise while it recovers, with the seconds in the
/// middle; Gorse means that it is in use.
/// </summary>
public sealed class Slot : Graphic
{
    public const float AbilitySize = 96, WeaponSize = 136;

    private readonly Text _seconds;
    private readonly Count _rounds;
    private readonly Bar _magazine;
    private readonly KeyHint? _key;
    private Glide _flash;
    private (float Left, bool IsFine) _shownSeconds;

    /// <param name="key">Its keyboard key. Without one, it has no key hint.</param>
    public Slot(string icon, Key key = Key.None, float size = AbilitySize)
    {
        Icon = icon;
        Width = size;
        Height = size;
        CatchesPointer = true;
        Children =
        [
            _seconds = new Text(size > AbilitySize ? TextStyles.Title : TextStyles.Count) { Colour = Hue.Bone, IsActive = false },
            _rounds = new Count { Right = 12, Top = 8, IsActive = false },
            _magazine = new Bar(Hue.Bone) { Left = 16, Right = 24, Bottom = 16, Height = 12, IsActive = false },
        ];
        if (key != Key.None)
            _key = SceneObject.AddChild(new KeyHint(key, 32) { Top = -20 });
    }

    public string Icon { get; set => Restyle(ref field, value); }

    /// <summary>
    /// How much of the plate is lit, 0 to 1: what it has recovered, or what is left of its use. It lights up once when it has recovered.
    /// </summary>
    public float Ready
    {
        get;
        set
        {
            if (value >= 1 && field < 1 && !IsInUse)
            {
                _flash.JumpTo(1);
                _flash.To(0, Motion.Grow);
            }

            Restyle(ref field, MathX.Clamp01(value));
        }
    } = 1;

    public bool IsHeld
    {
        get;
        set
        {
            Restyle(ref field, value);
            _key?.IsHeld = value;
        }
    }

    /// <summary>Dims the slot while it cannot be used.</summary>
    public bool IsDimmed { get; set => Restyle(ref field, value); }

    public bool IsInUse
    {
        get;
        set
        {
            Restyle(ref field, value);
            _seconds.Colour = value ? Hue.Ink : Hue.Bone;
        }
    }

    /// <summary>The remaining seconds, shown in the centre while above 0; the last three with tenths.</summary>
    public float Seconds
    {
        set
        {
            bool isFine = value <= 2.9f;
            if (!Restyle(ref _shownSeconds, (isFine ? MathF.Ceiling(value * 10) / 10 : MathF.Ceiling(value), isFine)))
                return;

            _seconds.IsActive = value > 0;
            _seconds.SetNumber(isFine ? "{0:0.0}" : "{0:0}", _shownSeconds.Left);
            ShowAmmunition();
        }
    }

    /// <summary>The rounds of a weapon; a magazine of 0 shows none.</summary>
    public (int Rounds, int Magazine) Ammunition
    {
        get;
        set
        {
            if (Restyle(ref field, value))
                ShowAmmunition();
        }
    }

    protected override void OnUpdate()
    {
        if (_flash.Step(Clock.RealDelta))
            Redraw();
    }

    protected override void Draw(Pen pen)
    {
        var area = pen.Area;
        pen.Plate(area, IsInUse ? Hue.GorseDeep : Hue.OverBattle);
        if (Ready < 1)
            pen.SweptPlate(area, IsInUse ? Hue.Gorse : Hue.Steel.Fade(.8f), Ready);
        else
            pen.Plate(area, IsInUse ? Hue.Gorse : IsHeld ? Hue.Steel : Hue.Slate);

        if (_flash.Value > 0)
            pen.Plate(area, Hue.Bone.Fade(_flash.Value * .6f));

        var ink = IsInUse ? Hue.Ink : IsDimmed ? Hue.Fog.Fade(.4f) : Hue.Bone;
        if (_seconds.IsActive)
            pen.Icon(Icon, area.Centre, area.Width * .7f, IsInUse ? Hue.Ink.Fade(.25f) : Hue.Bone.Fade(.16f));
        else
            pen.Icon(Icon, area.Centre + (_rounds.IsActive ? new Vector2(-24, -2) : default), area.Width / 2, ink);
    }

    private void ShowAmmunition()
    {
        var (rounds, magazine) = Ammunition;
        _rounds.IsActive = _magazine.IsActive = magazine > 0 && !_seconds.IsActive;
        _rounds.Number = rounds;
        _magazine.Value = rounds / Math.Max(1f, magazine);
        _magazine.Parts = magazine;
    }
}
