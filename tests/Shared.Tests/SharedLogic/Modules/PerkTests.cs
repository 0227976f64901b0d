/*
 * Checks that holding a perk item switches its effect on and that losing the item ends it. Effects
 * are read where they act, as extra tickets or an opened workshop slot, and the ticket bonus also
 * on a player restarted from the saved state.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class PerkTests
{
    private const string TicketPerk = "ticket_max_count_perk";

    private readonly TestPlayer _player = new();

    [Fact]
    public void A_perk_is_attached_once_works_after_a_restart_and_ends_with_a_reset()
    {
        var attached = new List<string>();
        _player.Module<PerkModule>().PerkAttached.Subscribe(attached.Add);

        _player.Give(TicketPerk);
        _player.Give(TicketPerk);

        // The second copy attaches nothing, so the bonus stays 2 and is not doubled, also after a
        // restart, which must attach the saved perk again.
        Assert.Equal([TicketPerk], attached);
        Assert.Equal((2, 2), (ExtraTickets(_player), ExtraTickets(_player.Restarted())));

        _player.Run(new AccountInfoModule_SetAllModulesToDefaultState());
        Assert.Equal((0, 0), (ExtraTickets(_player), _player.Count(TicketPerk)));
    }

    [Fact]
    public void The_workshop_perk_opens_its_slot_for_as_long_as_it_is_held()
    {
        _player.Give("workshop_slot_perk");
        Assert.Equal(1, _player.Count("workshop_slot_5"));

        Assert.True(_player.Module<ItemRoutingModule>().RemoveItem(new("workshop_slot_perk", 1)));
        Assert.Equal(0, _player.Count("workshop_slot_5"));
    }

    /// <summary>
    /// The cases are a missing table row, a parameter that is no number and a perk with no effect
    /// behind it.
    /// </summary>
    [Theory]
    [InlineData(TicketPerk, null)]
    [InlineData(TicketPerk, "many")]
    [InlineData("perk_without_class", "1")]
    public void A_perk_that_the_tables_get_wrong_stays_owned_without_effect(string perkId, string? parameter)
    {
        var player = new TestPlayer(TestPlayer.TablesWith(tables =>
        {
            tables.ItemDefs.Add(new ItemDef { Id = "perk_without_class", ItemType = ItemType.Perk });
            tables.PerkDefs = parameter is null ? [] : [new PerkDef { Id = perkId, Parameter = parameter }];
        }));
        player.Give(perkId);

        // The restart has to log the failure and still load the player, and the perk can be
        // removed although it is not attached.
        var restarted = TestLog.Expect([$"{perkId} is not attached"], () => player.Restarted());

        Assert.Equal((1, 0), (restarted.Count(perkId), ExtraTickets(restarted)));
        Assert.True(restarted.Module<ItemRoutingModule>().RemoveItem(new(perkId, 1)));
    }

    private static int ExtraTickets(TestPlayer player) => player.Module<TicketModule>().MaxCountBuff;
}
