namespace MorvelLib.SharedLogic.Modules;

/// <summary>One kind of bonus that a promo code can grant.</summary>
public interface IPromoCommand
{
    void Execute(string parameter);
}
