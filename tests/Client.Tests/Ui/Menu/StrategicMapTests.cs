/*
 * Walks the strategic map: locked and open modes, moving the map by drag and wheel, the keyboard,
 * and the way back with Escape. One test goes on into two battles and compares tickets and rating
 * for a casual and a rated mode. The text Menu/UI/Map/WinUpTo serves as the sign that a mode is
 * open, so its absence shows that a gesture opened nothing.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Tests.Features;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using GameServerProtocol.Sources.Snapshots;
using QV.UI.Game.Leagues;
using QV.UI.Markers;
using QV.UI.StrategicMap;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class StrategicMapTests : StoreTest
{
    [Fact]
    public void A_locked_marker_names_its_level_and_opens_nothing()
    {
        Game.ReachLevel(2).StartSeason();
        Click("Menu/UI/Battle/Start");
        // Takes the texts on the screen away from the four expected ones; nothing may remain. At
        // level 2 the player is below each of these levels.
        Assert.Empty(((int[])[3, 5, 8, 11]).Select(level => TextOf("Menu/UI/Map/OpensAtLevel", level)).Except(Words));

        Click("Menu/UI/MapModes/Rating/Name");

        Assert.DoesNotContain(TextOf("Leagues/Yours"), Words);
    }

    /// <summary>
    /// The price also tells whether the mode is rated: 0 means no ticket, no rating widget and no
    /// rating, and 1 means all three.
    /// </summary>
    [Theory, InlineData(MapModes.Casual, 0), InlineData(MapModes.Rating, 1)]
    public void Only_the_arena_takes_tickets_and_moves_the_rating_also_in_the_next_battle(string mode, int price)
    {
        Game.ReachLevel(3).StartSeason().PlayOn(SceneType.LumberMill);
        long tickets = Owned(ItemsConstants.TicketId);
        Click("Menu/UI/Battle/Start");
        Click($"Menu/UI/MapModes/{mode}/Name");
        // Uses Player.Click, which does not settle afterwards, because the waiting is done in the
        // loop.
        Player.Click("Menu/UI/Battle/Start");

        for (int battle = 1; battle <= 2; battle++)
        {
            Game.RunUntil(() => Game.World.Find<VehicleSelectionPanel>() != null, seconds: 60);
            Game.RunUntil(() => Game.Get<StateService>().GameStarted, seconds: 60);
            // Checked at the start of each battle. With a price of 1, two tickets are gone when
            // the second battle starts, although the map was not opened again.
            Assert.Equal(tickets - battle * price, Owned(ItemsConstants.TicketId));

            var query = Game.Get<GameQueryService>();
            byte team = query.GetPlayerTeam(query.LocalPlayerId);
            var end = new GameStateSnapshot { WinnerTeamIndex = team, GameEndReason = GameEndReason.KillWin };
            // Ends the battle with a snapshot that names the player's own team as the winner, so
            // no fight has to be played out.
            Fire(new GameStateSnapshotUpdatedSignal(end, TimeSnapshot: null));
            Game.RunFor(6);
            Assert.Equal(price > 0, Game.World.Find<MMRWidget>() != null);
            Game.RunToEndButtons();
            // The first battle leads straight into the next and the second leads back to the menu.
            Player.Click(battle == 1 ? "Game/UI/End/NextBattle" : "Game/UI/End/ToHangar");
            // Waits until the end panel has gone, so the next round cannot take the finished
            // battle for the new one.
            Game.RunUntil(() => Game.World.Find<GameEndPanel>() == null);
        }

        Game.RunTo(SceneType.Menu);
        Assert.Equal(price > 0, Game.Get<LeagueService>().CurrentRating > 0);
    }

    [Fact]
    public void A_drag_that_begins_on_a_marker_moves_the_map_and_opens_nothing()
    {
        Click("Menu/UI/Battle/Start");
        var marker = Game.World.FindAll<StrategicMapMarkerWidget>().First().Button;
        var before = marker.Box.ScreenRect.Centre;

        Player.Drag(before, new Vector2(100, -60));
        Settle();

        // The marker must have followed the pointer by the whole drag, give or take 30 units.
        Assert.InRange(Vector2.Distance(before + new Vector2(100, -60), marker.Box.ScreenRect.Centre), 0, 30);
        Assert.DoesNotContain(TextOf("Menu/UI/Map/WinUpTo"), Words);
    }

    [Fact]
    public void The_wheel_moves_the_map_and_the_keyboard_opens_a_mode()
    {
        Click("Menu/UI/Battle/Start");
        var marker = Game.World.FindAll<StrategicMapMarkerWidget>().Single(widget => widget.MarkerModeId == MapModes.Casual).Button;
        var before = marker.Box.ScreenRect.Centre;
        Player.PointAt(marker);
        Game.World.Input.Feed.TurnWheel(-2);
        Settle();
        Assert.NotEqual(before, marker.Box.ScreenRect.Centre);

        // Tabs until the marker has the focus, but no more than 20 times. If it is never reached,
        // the last assertion fails instead of the loop hanging.
        for (int press = 0; press < 20 && Game.World.Screen.Keyboard.Focus != marker.SceneObject; press++)
            Player.Press(Key.Tab);
        Player.Press(Key.Enter);
        Settle();

        Assert.Contains(TextOf("Menu/UI/Map/WinUpTo"), Words);
    }

    [Fact]
    public void Escape_closes_the_mode_and_then_the_map()
    {
        Click("Menu/UI/Battle/Start");
        Click("Menu/UI/MapModes/Casual/Name");
        // Lets the opening finish first. Of the next 100 steps at most 10 may allocate memory
        // while the mode is simply shown.
        Game.RunFor(5);
        Assert.InRange(Enumerable.Range(0, 100).Count(_ => Allocations.Of(() => Game.Step()) > 0), 0, 10);

        Escape();
        // The first Escape closes the mode alone: the map is still the current panel.
        Assert.Equal((nameof(StrategicModePanel), false), (CurrentPanel, Words.Contains(TextOf("Menu/UI/Map/WinUpTo"))));
        Escape();

        Assert.Equal(nameof(MenuMainPanel), CurrentPanel);
    }
}
