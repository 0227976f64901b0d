namespace MorvelLib.SharedLogic.Modules;

/// <summary>A promo command that first reads its parameter, and does nothing if that gives nothing.</summary>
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
