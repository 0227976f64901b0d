using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using CommonProtocol.Constants;

namespace Brakmoor.Testing;

/// <summary>Shortcuts through the player's progress: levels, seasons and the end of a battle.</summary>
public static class ProgressActions
{
    private const float EndPanelSeconds = 30, CountingSeconds = 3;

    /// <summary>Raises the player to a level, and closes the windows that announce it.</summary>
    public static RunningGame ReachLevel(this RunningGame game, int level)
    {
        while (game.Get<PlayerLevelManagementService>().CurrentLevel < level)
            PlayerScript.Give(ItemsConstants.Experience, 50);
        return game.CloseAllWindows();
    }

    /// <summary>Starts this month's season, so that its window does not open with the next menu. The player needs level 2.</summary>
    public static RunningGame StartSeason(this RunningGame game)
    {
        var pass = game.Get<BattlePassService>();
        pass.OpenBPPanelAfterStartingNewSeason = false;
        pass.SwitchSeason();
        game.CloseAllWindows();
        pass.OpenBPPanelAfterStartingNewSeason = true;
        return game;
    }

    /// <summary>Also closes the windows that open a moment after another has closed.</summary>
    public static RunningGame CloseAllWindows(this RunningGame game)
    {
        do
            game.CloseWindows().RunFor(1);
        while (game.Get<UIWindowsService>().AnyWindow);
        return game;
    }

    /// <summary>Runs the end panel until its last buttons can be clicked, continuing after the rating if there is one.</summary>
    public static void RunToEndButtons(this RunningGame game)
    {
        var player = new UiDriver(game.World);
        game.RunUntil(() => CanReach("Game/UI/End/ToHangar") || CanReach("Leagues/Continue"), EndPanelSeconds);
        if (CanReach("Leagues/Continue"))
        {
            game.RunFor(1);
            player.Press(Key.Enter);
            game.RunUntil(() => CanReach("Game/UI/End/ToHangar"), EndPanelSeconds);
        }

        game.RunFor(CountingSeconds);

        bool CanReach(string key) =>
            game.World.FindAll<Text>().Any(text => text.Value == game.Get<ILocalization>().Get(key) && player.CanReach(text));
    }
}
