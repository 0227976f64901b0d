using S;

namespace Brakmoor.Services.Tests.Backend;

public sealed class PromoCodeTests : BackendTest
{
    protected override int ExpectedErrors => 1;

    [Theory]
    [InlineData("ad_item", "currency_soft, 7")]
    [InlineData("add_item", "curency_soft, 7")]
    [InlineData("add_item", "currency_soft, -7")]
    [InlineData("add_pack", "no_such_offer")]
    public void A_code_that_would_give_nothing_is_left_out_until_it_is_corrected(string function, string parameter)
    {
        SetCodes(("Peat", function, parameter), ("Moss", "add_item", "battle_pass"));
        Assert.Equal(PromoCodeResponseCode.NO_PROMO, Ask("Peat").PromoResponseCode);
        Assert.Equal(PromoCodeResponseCode.ACTIVATED, Ask("Moss").PromoResponseCode);
        Assert.Contains("The promo code Peat is left out", Assert.Single(Services.Errors));

        SetCodes(("Peat", "add_item", "currency_soft, 7"));
        Assert.Equal(PromoCodeResponseCode.ACTIVATED, Ask("Peat").PromoResponseCode);
    }

    [Fact]
    public void A_reservation_that_can_no_longer_be_redeemed_follows_the_corrected_code()
    {
        SetCodes(("Peat", "add_pack", "fox"));
        Assert.Equal("fox", Ask("Peat").Parameter);

        Services.ChangePage("Offers", page => page.Replace("\"Id\": \"fox\"", "\"Id\": \"hare\""));
        Player.LogIn();
        Assert.Equal(PromoCodeResponseCode.NO_PROMO, Ask("Peat").PromoResponseCode);

        SetCodes(("Peat", "add_pack", "hare"));
        Assert.Equal("hare", Ask("Peat").Parameter);
        SetCodes(("Peat", "add_pack", "longhorn"));
        Assert.Equal("hare", Ask("Peat").Parameter);
    }

    private void SetCodes(params (string Code, string Function, string Parameter)[] codes) => Services.WriteSettings(
        $$"""{ "PromoCodes": [{{string.Join(", ", codes.Select(row =>
            $$"""{ "Code": "{{row.Code}}", "Function": "{{row.Function}}", "Parameter": "{{row.Parameter}}" }"""))}}] }""");

    private UsePromoResponse Ask(string code) =>
        Player.Call<UsePromoResponse>(BackendMethods.Promo, new Request { UsePromo = new() { Promo = code } });
}
