using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Matchmaking;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The interface between the hangar and the battle. It covers the map, and the map's own interface, while they load.</summary>
public sealed class MatchmakingUi : UIManager
{
    private const int AboveTheBattle = 1000;

    [Template(Path.MatchmakingUI)]
    public MatchmakingUi()
    {
        CatchesPointer = true;
        Canvas.Order = AboveTheBattle;
        Panels = [new Poster(), new Image { Colour = Hue.Ink.Fade(.45f) }, new MatchmakingSearchPanel(), new LoadingPanel()];
        DefaultPanel = nameof(MatchmakingSearchPanel);
        Components = [new BaseLoadUIManager()];
    }
}
