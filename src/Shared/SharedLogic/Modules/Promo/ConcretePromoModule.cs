namespace MorvelLib.SharedLogic.Modules;

/// <summary>Grants the bonus of a promo code through the promo command of that name. An unknown name grants nothing.</summary>
public sealed class ConcretePromoModule : PromoModule, IDependent
{
    private static readonly (Type Type, PromoCommandAttribute Attribute)[] Declared = [.. TypeScan.Marked<PromoCommandAttribute>()];

    private readonly Dictionary<string, IPromoCommand> _PromoCommands = [];

    public void OnInjected()
    {
        foreach (var (type, attribute) in Declared)
        {
            if (type.IsAbstract || Activator.CreateInstance(type) is not IPromoCommand command)
                continue;

            Container.BuildUp(type, command);
            _PromoCommands.Add(attribute.CommandKey, command);
        }
    }

    protected override void GivePromoBonusToPlayer(string function, string parameter) =>
        _PromoCommands.GetValueOrDefault(function)?.Execute(parameter);
}
