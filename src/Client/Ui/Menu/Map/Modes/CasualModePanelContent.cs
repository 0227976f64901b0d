/*
 * Fills the shared mode panel with a clipped cut of the map's picture around the casual marker and
 * with the casual reward of the player's league.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.StrategicMap;

/// <summary>The casual mode: a view of the mill and the most that a win pays.</summary>
public sealed class CasualModePanelContent : BasicModePanelContent
{
    public const string CasualPath = $"{Folder}/CasualMode Variant";

    private readonly Row _CurrencyWidget = new() { Height = 96 };

    [Template(CasualPath)]
    public CasualModePanelContent()
    {
        var view = new LargeImage(MoorMap.Picture) { Width = MoorMap.Width, Height = MoorMap.Height };
        // A point X lies X - Width / 2 from the picture's centre, so the terms cancel and leave
        // the marker at 30. Y runs down on the picture and up here, which leaves -140.
        view.Box.LocalPosition = new Vector3(MoorMap.Width / 2f - MoorMap.Casual.X + 30, MoorMap.Casual.Y - 140 - MoorMap.Height / 2f, 0);
        Details.Children = [new Element { Grow = 1, Clips = true, Children = [view] }, CreateGainsSection(_CurrencyWidget)];
    }

    protected override void SetupData(SetupDataContainer setupData) =>
        _CurrencyWidget.Children = [CreateGain(_LeagueSevice.GetLeagueCasualReward(CurrentDivision))];
}
