using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>What every item card shows of the look that its host asks for: the icon in its corner.</summary>
internal sealed class CardMarks(bool isBig)
{
    public Icon InfoIcon { get; } = new("info", isBig ? 32 : 24) { Colour = Hue.Fog };

    /// <summary>Takes the place of the info icon.</summary>
    public CheckMark EquippedMark { get; } = new(isBig ? 34 : 26);

    /// <summary>Keeps the corner free where neither icon does.</summary>
    public Element BadgeRoom { get; } = new() { Width = Badge.Side - Badge.Overhang - 10 };

    public void Show(CardLook look, bool showInfo)
    {
        InfoIcon.IsActive = showInfo && !look.IsEquipped;
        EquippedMark.IsActive = look.IsEquipped;
        BadgeRoom.IsActive = look.HasBadge && !showInfo && !look.IsEquipped;
    }
}
