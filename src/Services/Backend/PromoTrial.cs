using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;
using S;

namespace Brakmoor.Services.Backend;

/// <summary>Tries out what promo codes grant, because the rules pass over an unknown function and break off at an unknown item.</summary>
internal sealed class PromoTrial(Rules rules, DefaultStateFactory stateFactory, ILogger logger)
{
    /// <summary>Logs the codes that it leaves out.</summary>
    public IReadOnlyList<PromoCode> LeaveOutFaulty(IReadOnlyList<PromoCode> promos)
    {
        // A thousand codes may have one gift.
        var faults = promos.Select(promo => (promo.Function, promo.Parameter)).Distinct()
            .ToDictionary(gift => gift, gift => FindFault(gift.Function, gift.Parameter));
        List<PromoCode> sound = [];
        foreach (var promo in promos)
        {
            if (faults[(promo.Function, promo.Parameter)] is { } fault)
                logger.LogError($"The promo code {promo.Code} is left out until it is corrected: {fault}");
            else
                sound.Add(promo);
        }
        return sound;
    }

    /// <summary>Returns why a new player would get nothing, or null.</summary>
    public string? FindFault(string function, string parameter)
    {
        var engine = rules.BuildEngine(stateFactory.MakeDefaultState(Guid.Empty), sessionStart: 0);
        bool isGift = false;

        // Refused items count: a new player cannot take the season pass yet.
        engine.GetModule<ItemRoutingModule>().ItemAdded.Subscribe((items, _) => isGift |= items.Any(item => item.Delta > 0));
        try
        {
            engine.Process<object>(new Command
            {
                SerialNumber = engine.CommandSerialNumber + 1,
                SerializedCommandData = CommandContainer.Pack(
                    new PromoModule_UsePromo { function = function, parameter = parameter }, engine.Serializer),
            });
            engine.OnExecuteScheduled?.Invoke();
            engine.ExecuteOrderedScheduledActions();
            return isGift ? null : $"\"{function}\" with \"{parameter}\" gives nothing.";
        }
        catch (Exception failure)
        {
            return $"\"{function}\" cannot give \"{parameter}\": {failure.GetBaseException().Message}";
        }
    }
}
