using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

/// <summary>Puts a player and the tables into a given state without commands, and so before any twin is made.</summary>
public static class PlayerSetUp
{
    public static TestPlayer WithBalance(this TestPlayer player, string currencyId, int balance)
    {
        var items = player.Module<ItemRoutingModule>();
        items.RemoveItem(new InventoryItemData(currencyId, (int)player.Count(currencyId)));
        items.AddItem(new InventoryItemData(currencyId, balance));
        player.DeliverEvents();
        return player;
    }

    /// <summary>The same player, started again from a profile of that version in which one saved state was changed.</summary>
    public static TestPlayer WithSaved<TState>(
        this TestPlayer player,
        Action<TState> change,
        int version = SharedLogicCore.CurrentStateVersion) where TState : class, new()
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

    /// <summary>Replaces the rows that match by changed copies.</summary>
    public static void Change<TRow>(this List<TRow> rows, Predicate<TRow> which, Func<TRow, TRow> change)
    {
        Assert.Contains(rows, which);
        for (int index = 0; index < rows.Count; index++)
        {
            if (which(rows[index]))
                rows[index] = change(rows[index]);
        }
    }
}
