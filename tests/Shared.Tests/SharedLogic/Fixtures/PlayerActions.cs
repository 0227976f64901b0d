using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

/// <summary>What many tests of the rules do to a player. All of it goes through commands, so a twin can replay it.</summary>
public static class PlayerActions
{
    public static void Give(this TestPlayer player, string itemId, int count = 1) =>
        player.Run(new PromoModule_UsePromo { function = "add_item", parameter = $"{itemId},{count}" });

    /// <summary>Gives the player one vehicle or piece of equipment, and returns its owned id.</summary>
    public static string Acquire(this TestPlayer player, string itemId)
    {
        int nextId = ((IdAllocationModuleState)player.Module<IdAllocationModule>().RawState).LastAllocatedId;
        player.Give(itemId);
        return $"{nextId}";
    }

    public static long Count(this TestPlayer player, string itemId) => player.Module<ItemRoutingModule>().GetItemCount(itemId);

    public static bool Buy(this TestPlayer player, string productId, int count = 1) =>
        player.Run<bool>(new PurchaseModule_PurchaseProduct { productId = productId, purchaseCount = count });

    public static bool PayFor(this TestPlayer player, string productId) =>
        player.Run<bool>(new InappsPurchaseModule_PurchaseProduct { productId = productId });

    public static BattleRewardSummary ScheduleBattle(this TestPlayer player, bool? victory, int performance, bool rated = true) =>
        player.Run<BattleRewardSummary>(new BattleRewardModule_ScheduleReward
        {
            battleScore = new BattleStatisticsPackage { IsVictory = victory, BattlePerformanceValue = performance, IsRating = rated },
        });

    public static BattleRewardSummary FinishBattle(this TestPlayer player, bool? victory, int performance, bool rated = true)
    {
        var summary = player.ScheduleBattle(victory, performance, rated);
        player.Run(new BattleRewardModule_GiveReward());
        player.Run(new BattleStatisticsModule_FinishScheduledBattle());
        return summary;
    }

    public static void OpenSeason(this TestPlayer player)
    {
        Assert.True(player.Run<bool>(new BattlePassModule_TryToStartSeasonSwitch()));
        Assert.True(player.Run<bool>(new BattlePassModule_SwitchSeason()));
    }

    /// <summary>Runs a command that must leave the state unchanged, and returns its result.</summary>
    public static object? Refused(this TestPlayer player, object command)
    {
        string before = player.Engine.StateInJson();
        int hash = player.Engine.GetStateControlHash();
        object? answer = player.Run<object?>(command);
        if (player.Engine.GetStateControlHash() != hash)
            Assert.Equal(before, player.Engine.StateInJson());
        return answer;
    }

    /// <summary>Runs a command that must fail, and returns the module's own message.</summary>
    public static string Fails(this TestPlayer player, object command) =>
        Assert.IsAssignableFrom<Exception>(Assert.ThrowsAny<Exception>(() => player.Run(command)).InnerException).Message;

    /// <summary>Runs a command that must fail in this way before it has changed anything, and returns the message.</summary>
    public static string Fails<TException>(this TestPlayer player, object command) where TException : Exception
    {
        int hash = player.Engine.GetStateControlHash();
        var cause = Assert.ThrowsAny<Exception>(() => player.Run(command)).GetBaseException();
        Assert.Equal(hash, player.Engine.GetStateControlHash());
        return Assert.IsType<TException>(cause).Message;
    }
}
