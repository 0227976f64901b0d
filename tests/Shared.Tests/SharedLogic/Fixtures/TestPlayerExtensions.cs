using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

/// <summary>Short ways to set a player up and to look at what the player owns.</summary>
public static class TestPlayerExtensions
{
    public static long Count(this TestPlayer player, string itemId) => player.Module<ItemRoutingModule>().GetItemCount(itemId);

    /// <summary>Grants an item outside any command; gives the owned id of the last new instance, or the empty text.</summary>
    public static string Give(this TestPlayer player, string itemId, int count = 1)
    {
        var transaction = new TransactionDataContainer();
        Assert.True(player.Module<ItemRoutingModule>().AddItem(new InventoryItemData(itemId, count), transaction).Success);
        player.DeliverEvents();
        return transaction.GetSafe<OwnedItemIdData>(itemId)?.ItemOwnedId ?? "";
    }

    public static TestPlayer WithBalance(this TestPlayer player, string currencyId, int balance)
    {
        player.Module<ItemRoutingModule>().RemoveItem(new InventoryItemData(currencyId, (int)player.Count(currencyId)));
        player.Give(currencyId, balance);
        return player;
    }

    /// <summary>The same player, started again from a profile of that version in which one saved state was changed.</summary>
    public static TestPlayer WithSaved<TState>(this TestPlayer player, Action<TState> change, int version = SharedLogicCore.CurrentStateVersion)
        where TState : class, new()
    {
        var serializer = player.Engine.Serializer;
        var module = player.Module<SharedLogicModule<TState>>();
        var state = (TState)module.RawState;
        change(state);

        var profile = serializer.Deserialize<UserProfile>(player.Engine.SerializedState)!;
        profile.ModulesDict![module.GetType().Name] = serializer.Serialize(state);
        profile.Version = version;
        return new TestPlayer(player.Engine.Defs, profile, player.Clock);
    }

    /// <summary>Runs a command that must leave every saved state as it was, and gives its answer.</summary>
    public static TResult Refused<TResult>(this TestPlayer player, object arguments)
    {
        var before = player.Engine.GetStateControlHash();
        var answer = player.Run<TResult>(arguments);
        Assert.Equal(before, player.Engine.GetStateControlHash());
        return answer;
    }

    /// <summary>Runs a command that must fail before it has changed anything, and gives the error's text.</summary>
    public static string Fails<TException>(this TestPlayer player, object arguments) where TException : Exception
    {
        var before = player.Engine.GetStateControlHash();
        var error = Assert.Throws<TException>(() => player.Run(arguments));
        Assert.Equal(before, player.Engine.GetStateControlHash());
        return error.Message;
    }

    /// <summary>Replaces the rows that match by changed copies.</summary>
    public static void Change<TRow>(this List<TRow> rows, Predicate<TRow> which, Func<TRow, TRow> change)
    {
        Assert.Contains(rows, which);
        for (var index = 0; index < rows.Count; index++)
        {
            if (which(rows[index]))
                rows[index] = change(rows[index]);
        }
    }
}
