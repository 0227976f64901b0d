using S;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Redeems promo codes. The backend says what a code grants, and checks it again when it replays the command.</summary>
public class PromoModule : SharedLogicModule<PromoModuleState>
{
    protected virtual void GivePromoBonusToPlayer(string function, string parameter)
    {
    }

    [SharedCommand]
    private void UsePromo(string promocode, string function, string parameter)
    {
        ServerCheck(promocode, function, parameter);
        GivePromoBonusToPlayer(function, parameter);
    }

    private void ServerCheck(string promocode, string function, string parameter)
    {
        if (!Container.IsRegistred<IPromoValidator>())
            return;

        if (!Container.Require<IPromoValidator>().Validate(promocode, function, parameter, SharedLogic.PlayerId))
            throw new SharedLogicException(SharedLogicExceptionType.PROMO_CODE_ERROR, $"Can't validate promo code: {promocode}");
    }
}
