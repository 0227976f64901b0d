namespace MorvelLib.SharedLogic.Modules;

/// <summary>A promo command that parses its parameter first, and does nothing if the result is null.</summary>
public abstract class PromoCommandBase<T> : IPromoCommand
{
    public void Execute(string parameter)
    {
        if (ParseParameter(parameter) is { } parsed)
            Run(parsed);
    }

    protected abstract T? ParseParameter(string parameter);

    protected abstract void Run(T parsed);
}
