using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>What every item card shows of the look that its host asks for: the icon in its corner, and the padlock.</summary>
internal sealed class CardMarks(bool isBig, float footHeight)
{
    private const float LockedAlpha = .35f;

    public Icon InfoIcon { get; } = new("info", isBig ? 32 : 24) { Colour = Hue.Fog };

    /// <summary>Takes the place of the info icon.</summary>
    public CheckMark EquippedMark { get; } = new(isBig ? 34 : 26);

    /// <summary>Keeps the corner free where neither icon does.</summary>
    public Element BadgeRoom { get; } = new() { Width = Badge.Side - Badge.Overhang - 10 };

    public CardLock Lock { get; } = new(isBig ? 56 : 40) { Inset = new Edges(4, 0, 4, footHeight) };

    /// <summary>For the element that holds the item's picture.</summary>
    public CanvasGroup PictureFade { get; } = new();

    public void Show(CardLook look, bool showInfo)
    {
        InfoIcon.IsActive = showInfo && !look.IsEquipped;
        EquippedMark.IsActive = look.IsEquipped;
        BadgeRoom.IsActive = look.HasBadge && !showInfo && !look.IsEquipped;
        Lock.Show(look.LockCondition);
        PictureFade.Alpha = look.IsLocked ? LockedAlpha : 1;
    }
}
