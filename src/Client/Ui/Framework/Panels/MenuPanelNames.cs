namespace Brakmoor.Client.Ui.Framework;

/// <summary>The names of the menu panels that services request or watch for.</summary>
public static class MenuPanelNames
{
    public const string Home = "MenuMainPanel";
    public const string Chests = "ChestsPanel";
    public const string Offers = "OffersPanel";
    public const string BattlePass = "BattlePassPanel";
    public const string Workshop = "WorkshopPanel";
    public const string Laboratory = "MergingPanel";
    public const string Recycler = "DisassemblingPanel";
}
