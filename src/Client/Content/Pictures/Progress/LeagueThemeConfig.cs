using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>The colours of a league.</summary>
public sealed record LeagueThemeConfig(Colour DivisionBadgeColor, Colour CardTint)
{
    /// <summary>The sky behind the league's badge.</summary>
    public Skyline Sky => new(Hue.Ink, CardTint.Lighter(.1f), Hue.Peat, Horizon: .42f) { Cut = 16 };
}
