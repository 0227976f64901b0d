using Brakmoor.Client.Tests.Ui.Menu;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Tests.Ui.Battle;

/// <summary>A test of the panels before and after the fight, for a player with three vehicles, an empty slot and a locked one.</summary>
public abstract class BattleFrameTest : MenuTest
{
    protected BattleFrameTest()
    {
        Game.FillSlot(1, "vehicle_invader");
        Game.FillSlot(2, "vehicle_enterprise");
        Game.OpenSlot(3);
    }

    protected RunningBattle EnterBattle(Action<MatchData>? change = null)
    {
        var battle = RunningBattle.Enter(Game, new BattlePlan { Seed = 1, Change = change });
        Settle();
        return battle;
    }

    protected void LoseVehicle(RunningBattle battle)
    {
        battle.Destroy(battle.OwnVehicle ?? throw new InvalidOperationException("The player has no vehicle."), battle.Enemies[0]);
        Game.RunUntil(() => battle.OwnVehicle == null || battle.State.GameEnded);
    }
}
