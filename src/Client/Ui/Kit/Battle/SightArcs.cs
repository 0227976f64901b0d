namespace Brakmoor.Client.Ui.Kit;

/// <summary>One weapon beside the crosshair: the left arc is its ammunition, the right arc its reload. Both fill from below.</summary>
public sealed class SightArcs : Graphic
{
    private const float Radius = 84;

    /// <summary>Degrees: the length of the arc that all weapons share, the room between two of them, and between two rounds.</summary>
    private const float Sweep = 104, BetweenWeapons = 9, BetweenRounds = 3;

    /// <summary>Degrees; a magazine whose rounds would be shorter has no divisions.</summary>
    private const float ShortestRound = 7;

    /// <summary>The weapon's index from the top, and the number of weapons.</summary>
    public (int Place, int Count) Share { get; set => Restyle(ref field, value); } = (0, 1);

    public (int Rounds, int Magazine) Ammunition { get; set => Restyle(ref field, value); }

    /// <summary>0 to 1; null hides the right arc.</summary>
    public float? Reload { get; set => Restyle(ref field, value); }

    /// <summary>Dims the arcs while the weapon cannot be used.</summary>
    public bool IsDimmed { get; set => Restyle(ref field, value); }

    private float Length => (Sweep + BetweenWeapons) / Math.Max(1, Share.Count) - BetweenWeapons;

    protected override void Draw(Pen pen)
    {
        float lowerEnd = 90 - Sweep / 2 + Share.Place * (Length + BetweenWeapons) + Length;
        DrawAmmunition(pen, 360 - lowerEnd);
        if (Reload is not { } reload)
            return;

        Ground(pen, lowerEnd - Length);
        Arc(pen, lowerEnd - Length * MathX.Clamp01(reload), lowerEnd, Hue.Gorse);
    }

    private static void Arc(Pen pen, float from, float to, Colour colour) => pen.Arc(pen.Area.Centre, Radius, 8, from, to, colour);

    private void DrawAmmunition(Pen pen, float start)
    {
        int rounds = Ammunition.Rounds;
        int magazine = Math.Max(1, Ammunition.Magazine);
        var colour = Hue.Bone.Fade(IsDimmed ? .45f : 1);
        float step = (Length + BetweenRounds) / magazine;
        Ground(pen, start);
        if (step < ShortestRound)
        {
            Arc(pen, start, start + Length * MathX.Clamp01((float)rounds / magazine), colour);
            return;
        }

        for (int i = 0; i < magazine; i++)
            Arc(pen, start + i * step, start + (i + 1) * step - BetweenRounds, i < rounds ? colour : Hue.Bone.Fade(.15f));
    }

    private void Ground(Pen pen, float start) => pen.Arc(pen.Area.Centre, Radius, 14, start - 2, start + Length + 2, Hue.OverBattle);
}
