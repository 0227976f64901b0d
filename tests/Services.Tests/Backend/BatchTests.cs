using System.Reflection;
using Brakmoor.Testing;
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Services.Tests.Backend;

public sealed class BatchTests : BackendTest
{
    private const string OneUse = """
        { "PromoCodes": [{ "Code": "Peat", "Function": "add_item", "Parameter": "currency_soft,7", "Limit": 1 }] }
        """;

    private int StoredSerialNumber
    {
        get
        {
            Player.LogIn();
            return Player.Rules.CommandSerialNumber;
        }
    }

    [Fact]
    public void A_batch_that_overlaps_the_stored_commands_applies_only_the_new_ones()
    {
        Buy();
        var first = Player.Unsent[0];
        Assert.Equal(ResponseCode.OK, Player.SendBatch());
        Player.Unsent.Add(first);
        Assert.Equal(ResponseCode.OK, Player.SendBatch(hash: 0));

        Player.Unsent.Add(first);
        Buy();
        Assert.Equal(ResponseCode.OK, Player.SendBatch());
        Assert.Equal(2, StoredSerialNumber);
    }

    [Theory]
    [InlineData("a wrong hash", ResponseCode.HASH_CHECK_FAILED)]
    [InlineData("a command that throws", ResponseCode.HASH_CHECK_FAILED)]
    [InlineData("a gap inside", ResponseCode.HASH_CHECK_FAILED)]
    [InlineData("a gap before", ResponseCode.LOST_COMMANDS)]
    [InlineData("thousands of commands", ResponseCode.HASH_CHECK_FAILED)]
    [InlineData("a command that is too long", ResponseCode.HASH_CHECK_FAILED)]
    [InlineData("a profile that grows too large", ResponseCode.HASH_CHECK_FAILED)]
    public void A_bad_batch_is_refused_for_good_and_leaves_the_profile_as_it_was(string fault, ResponseCode code)
    {
        const int triggerCount = 3;
        bool growsTooLarge = fault == "a profile that grows too large";
        if (growsTooLarge)
        {
            AddTriggers(triggerCount, "first");
            Assert.Equal(ResponseCode.OK, Player.SendBatch());
            AddTriggers(triggerCount, "second");
        }

        Buy();
        Buy();
        Buy();
        if (fault == "a command that throws")
            Assert.Throws<TargetInvocationException>(() => Player.Run(new UpgradeModule_UpgradeItem { ownedId = "nobody's" }));
        else if (fault.StartsWith("a gap", StringComparison.Ordinal))
            Player.Unsent.RemoveAt(fault == "a gap inside" ? 1 : 0);
        else if (fault == "a command that is too long")
            AddTrigger(new string('x', 150_000));

        for (int left = fault == "thousands of commands" ? 2000 : 0; left > 0; left--)
            Buy();

        Assert.Equal(code, Player.SendBatch(fault == "a wrong hash" ? 1 : null));
        Assert.Equal(growsTooLarge ? triggerCount : 0, StoredSerialNumber);
    }

    [Theory]
    [InlineData("other definitions")]
    [InlineData("an earlier session")]
    [InlineData("an earlier session, after which the clock was set back")]
    public void The_hash_is_not_compared_for_commands_from(string origin)
    {
        Buy();
        if (origin == "other definitions")
            Player.DefinitionsVersion--;
        else
            Player.Unsent[0].Timestamp += origin == "an earlier session" ? -1 : 1;

        Assert.Equal(ResponseCode.OK, Player.SendBatch(hash: 1));
    }

    [Fact]
    public void A_promo_code_is_reserved_until_its_command_arrives_even_if_the_settings_change()
    {
        Services.WriteSettings(OneUse);
        Assert.Equal(PromoCodeResponseCode.ACTIVATED, Ask(Player, "peat"));
        Assert.Equal(PromoCodeResponseCode.LIMIT_MAX, Ask(LogInNewPlayer(), "Peat"));

        Services.WriteSettings("{}");
        Assert.Equal(PromoCodeResponseCode.ACTIVATED, Ask(Player, "PEAT"));
        Redeem("currency_soft,7");
        Assert.Equal(ResponseCode.OK, Player.SendBatch());
        Assert.Equal(PromoCodeResponseCode.ALREADY, Ask(Player, "Peat"));
        Assert.Equal(PromoCodeResponseCode.NO_PROMO, Ask(Player, "Moss"));
    }

    [Theory, InlineData("currency_soft,7000", 1), InlineData("currency_soft,7", 2)]
    public void A_reservation_pays_once_and_only_what_was_promised(string parameter, int times)
    {
        Services.WriteSettings(OneUse);
        Ask(Player, "Peat");
        for (int left = times; left > 0; left--)
            Redeem(parameter);

        Assert.Equal(ResponseCode.HASH_CHECK_FAILED, Player.SendBatch());
    }

    private static PromoCodeResponseCode Ask(BackendClient client, string code) =>
        client.Call<UsePromoResponse>(BackendMethods.Promo, new Request { UsePromo = new() { Promo = code } }).PromoResponseCode;

    private void Buy() => Player.Run(new InappsPurchaseModule_PurchaseProduct { productId = "softpack_1" });

    private void AddTriggers(int count, string name)
    {
        for (int left = count; left > 0; left--)
            AddTrigger(name + left + new string('x', 100_000));
    }

    private void AddTrigger(string itemId) =>
        Player.Run(new OfferModule_AddTrigger { trigger = new ItemAddedNoCountTrigger { ItemId = itemId } });

    private void Redeem(string parameter) =>
        Player.Run(new PromoModule_UsePromo { promocode = "Peat", function = "add_item", parameter = parameter });
}
