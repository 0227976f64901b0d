using System.Reflection;
using Brakmoor.Shared.Core;

namespace Brakmoor.ContentTool;

/// <summary>Offers, player groups and holidays: a single bad row here stops all of them.</summary>
internal static class EventRules
{
    private const string InUserGroup = "InUserGroup";

    public static void Check(GameContent book, Findings findings)
    {
        CheckOffers(book.Pages, findings);
        CheckHolidays(book.Pages, findings);
        CheckGroups(book.Pages, findings);
        CheckConditions(book.Pages, findings);
    }

    private static void CheckOffers(Definitions pages, Findings findings)
    {
        string[] soldForMoney = [.. pages.ProductDefs.Where(row => row.RealPoints > 0).Select(row => row.ProductId)];
        findings.ExpectKnown("Offers", pages.OfferDefs.Select(row => row.GroupId), pages.OfferGroupDefs.Select(row => row.Id).Append(""));
        findings.ExpectKnown("Offers", pages.OfferDefs.Select(row => row.ConditionId),
            pages.OfferConditionDefs.Select(row => row.ConditionId).Append(""));
        foreach (var offer in pages.OfferDefs)
        {
            findings.Expect(pages.OfferSlotDefs.Any(slot => slot.Accepts(offer)), $"{offer.Id}: fits no slot");
            findings.ExpectKnown($"{offer.Id}, ProductId", [offer.ProductId], soldForMoney);
            findings.ExpectKnown($"{offer.Id}, PurchaseId", [offer.PurchaseId], soldForMoney);
            findings.Expect(offer.Benefit is >= 0 and < 1,
                $"{offer.Id}: a Benefit of {offer.Benefit} would be shown as -{offer.Benefit * 100} %, 0.4 is -40 %");
            findings.Expect(offer is { Lifetime: > 0, Cooldown: > 0 }, $"{offer.Id}: needs a lifetime and a pause");
            findings.Expect(offer.Cooldown < offer.Lifetime, $"{offer.Id}: would block its slot for longer than it is on sale");
        }
        foreach (var chain in pages.OfferConditionDefs.GroupBy(row => row.ConditionId))
            findings.Expect(chain.SkipLast(1).All(row => row.Operator is "&&" or "||"), $"{chain.Key}: conditions are joined by && or ||");
    }

    /// <summary>Each condition is evaluated by the game's own rules, which know the names and how many arguments each takes.</summary>
    private static void CheckConditions(Definitions pages, Findings findings)
    {
        var conditions = new Player(pages, Guid.Empty, DateTime.UnixEpoch).Get<ConditionModule>();
        var links = pages.OfferConditionDefs.Select(row => (row.ConditionId, row.Condition, row.Argument))
            .Concat(pages.UserGroupDefs.Select(row => (row.GroupId, row.Condition, row.Argument)));
        foreach (var (where, condition, argument) in links)
        {
            findings.Expect(ConditionModule.IsKnown(condition), $"{where}: there is no condition '{condition}'");
            foreach (var (value, type) in argument.Split(',').Zip(ArgumentsOf(condition)))
                findings.ExpectReadable($"{where}, {condition}", value.Trim(), type);
            if (condition.StartsWith("Item"))
                findings.ExpectKnown(where, [argument.Split(',')[0]], pages.ItemDefDict.Keys);
            if (condition.StartsWith("Pack"))
                findings.ExpectKnown(where, [argument], pages.OfferDefDict.Keys);
            try
            {
                // Groups that contain each other would recurse forever; they are checked separately.
                if (condition != InUserGroup)
                    conditions.IsConditionMet(condition, argument);
            }
            catch (Exception failure) when (failure is ArgumentException or KeyNotFoundException)
            {
                findings.Add($"{where}: {condition} does not take '{argument}': {failure.Message}");
            }
        }
    }

    private static void CheckGroups(Definitions pages, Findings findings)
    {
        // A group may only name groups that are listed above it, so no group can contain itself.
        List<string> above = [];
        foreach (var group in pages.UserGroupDefs.GroupBy(row => row.GroupId))
        {
            findings.ExpectKnown($"{group.Key}: groups above it",
                group.Where(row => row.Condition == InUserGroup).Select(row => row.Argument), above);
            above.Add(group.Key);
        }
    }

    private static void CheckHolidays(Definitions pages, Findings findings)
    {
        findings.ExpectUnique("HolidayEvent", pages.HolidayEventDefs.Select(row => row.IdEvent));
        foreach (var holiday in pages.HolidayEventDefs)
        {
            findings.ExpectReadable($"{holiday.IdEvent}, StartTime", holiday.StartTime, typeof(DateTime));
            findings.ExpectReadable($"{holiday.IdEvent}, EndTime", holiday.EndTime, typeof(DateTime));
        }
        findings.ExpectRising("HolidayEvent days",
            pages.HolidayEventDefs.SelectMany(row => new[] { Day(row.StartTimeParsed), Day(row.EndTimeParsed) }));
        findings.ExpectKnown("HolidayRewards", pages.HolidayEventDefs.Select(row => $"{row.Type}").Distinct(),
            pages.HolidayRewardDefs.Select(row => $"{row.EventType}"));
        foreach (var steps in pages.HolidayRewardDefs.GroupBy(row => row.EventType))
            findings.ExpectRising($"{steps.Key} steps", steps.Select(row => row.Cost).Distinct());
        findings.ExpectKnown("HolidayInappPoints", pages.HolidayInappPointsDefs.Select(row => row.InappId),
            pages.ProductDefs.Where(row => row.RealPoints > 0).Select(row => row.ProductId));
    }

    private static int Day(DateTime date) => DateOnly.FromDateTime(date).DayNumber;

    private static IEnumerable<Type> ArgumentsOf(string condition) =>
        TypeScan.Implementing<ConditionModule.IConditionHandlerSet>()
            .SelectMany(set => set.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            .FirstOrDefault(method => method.GetCustomAttributes<ConditionModule.ConditionHandler>().Any(mark => mark.Name == condition))
            ?.GetParameters().Select(parameter => parameter.ParameterType) ?? [];
}
