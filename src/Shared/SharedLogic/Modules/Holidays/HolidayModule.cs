using CommonProtocol.Constants;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Runs the dated holidays: their currency becomes progress, and progress opens the steps of a ladder of rewards.</summary>
public sealed class HolidayModule : SharedLogicModule<HolidayModuleState>, ITimedModule
{
    // Without a holiday there is no end to count down to: a timer checks again after this long.
    private const long TimeLeftWithoutEvent = 2 * TimeSpan.TicksPerSecond;

    [Dependency] private readonly List<HolidayEventDef> _HolidayEventDefs = null!;
    [Dependency] private readonly List<HolidayRewardDef> _HolidayRewardDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    /// <summary>A holiday stays current after its end, until <see cref="UpgradeForNextEvent"/> closes it.</summary>
    public HolidayEventDef? CurrentEventDef => _HolidayEventDefs.Find(row => row.IdEvent == State.CurrentHolidayId);

    public string HolidayCurrencyItemId => CurrentEventDef?.CurrencyId ?? ItemsConstants.CurrencyHoliday;
    public int HolidayProgress => State.HolidayProgress;
    public long FreePointsTimeOfEnd => State.FreePointsTimeOfEnd;
    public IReadOnlyList<int> CompletedCostSteps => State.CompletedCostSteps;
    public int FreePointsCount => CurrentEventDef?.FreePoints ?? 0;

    /// <summary>The pause between two free claims, in ticks.</summary>
    public long FreePointsSecondsOfRepeat => (CurrentEventDef?.FreePointsSecondsOfRepeat ?? 0) * TimeSpan.TicksPerSecond;

    public int StepsCount => StepCosts().Count();
    public bool EventIsCompleted => CurrentEventDef != null && CompletedCostSteps.Count >= StepsCount;

    /// <summary>In ticks.</summary>
    public long GetEventTimeLeft(DateTime time) =>
        CurrentEventDef is { } current ? Math.Max(0, (current.EndTimeParsed - time).Ticks) : TimeLeftWithoutEvent;

    public bool EventIsActive(DateTime time) => CurrentEventDef != null && GetEventTimeLeft(time) > 0;

    /// <summary>Whether battles and purchases still bring the holiday's currency.</summary>
    public bool EventGivesPoints(DateTime time) => EventIsActive(time) && !EventIsCompleted;

    public bool FreeHolidayPointsReady(DateTime time) => FreePointsTimeOfEnd < time.Ticks;

    /// <summary>The holiday that is due at this time.</summary>
    public HolidayEventDef? GetNextEventDef(DateTime time) =>
        _HolidayEventDefs.Find(row => row.StartTimeParsed < time && time < row.EndTimeParsed);

    public bool EventReadyToChange(DateTime time) => GetNextEventDef(time)?.IdEvent != State.CurrentHolidayId;

    public bool IsHolidayCurrency(string currencyId) => _HolidayEventDefs.Exists(row => row.CurrencyId == currencyId);

    public IEnumerable<HolidayRewardDef> GetRewardForCost(int cost) => CurrentRewards().Where(row => row.Cost == cost);

    public void EndImpossibleWaits() =>
        State.FreePointsTimeOfEnd = CommandTimestamp.EndOfWait(FreePointsTimeOfEnd, TimeSpan.FromTicks(FreePointsSecondsOfRepeat));

    /// <summary>
    /// Closes the current holiday and opens the one that is due, if any. The clock may have been wrong, so a holiday that was left before
    /// goes on with the progress that it had.
    /// </summary>
    /// <returns>The rewards that had been reached and not claimed.</returns>
    [SharedCommand]
    private List<InventoryItemData>? UpgradeForNextEvent()
    {
        if (!EventReadyToChange(CommandTimestamp))
            return null;

        var paid = CollectAllCompletedStepsRewards(addProgress: true);
        string? nextId = GetNextEventDef(CommandTimestamp)?.IdEvent;
        var leftHolidays = LeaveHoliday();
        var known = leftHolidays.Find(left => left.CurrentHolidayId == nextId);
        if (known == null)
        {
            MakeDefaultState();
            State.CurrentHolidayId = nextId;
        }
        else
        {
            leftHolidays.Remove(known);
            State = known;
            EndImpossibleWaits();
        }

        State.LeftHolidays = leftHolidays;
        TakeCurrency(CurrencyCount());
        return paid;
    }

    [SharedCommand]
    private int GetFreePoints()
    {
        if (CurrentEventDef == null || !FreeHolidayPointsReady(CommandTimestamp))
            return 0;

        State.FreePointsTimeOfEnd = CommandTimestamp.Ticks + FreePointsSecondsOfRepeat;
        GivePoints(FreePointsCount, show: true);
        return FreePointsCount;
    }

    /// <summary>Turns all of the holiday's currency into progress.</summary>
    [SharedCommand]
    private bool AddProgress()
    {
        int count = CurrencyCount();
        if (count <= 0)
            return false;

        TakeCurrency(count);
        State.HolidayProgress = HolidayProgress.AddSaturating(count);
        return true;
    }

    /// <summary>Pays the steps that the progress has passed. One that it has only just reached is left to be claimed by itself.</summary>
    [SharedCommand]
    private List<InventoryItemData>? CollectAllCompletedStepsRewards(bool addProgress)
    {
        if (CurrentEventDef == null)
            return null;

        if (addProgress)
            AddProgress();
        return PaySteps([.. StepCosts().Except(CompletedCostSteps).Where(cost => cost < HolidayProgress)], show: false);
    }

    [SharedCommand]
    private List<InventoryItemData> TransferHolidayReward(int rewardCost) =>
        HolidayProgress < rewardCost || CompletedCostSteps.Contains(rewardCost) ? [] : PaySteps([rewardCost], show: true);

    internal void GivePoints(int count, bool show)
    {
        InventoryItemData points = new(HolidayCurrencyItemId, count);
        _ItemRoutingModule.AddItem(points, ReceivedItems.Mark([points], show));
    }

    /// <summary>Returns the holidays to keep, the current one among them if anything was reached in it.</summary>
    private List<HolidayModuleState> LeaveHoliday()
    {
        var holidays = State.LeftHolidays ?? [];
        State.LeftHolidays = null;
        if (HolidayProgress > 0)
            holidays.Add(State);

        return holidays.FindAll(left => _HolidayEventDefs.Exists(row => row.IdEvent == left.CurrentHolidayId));
    }

    private List<InventoryItemData> PaySteps(int[] costs, bool show)
    {
        List<InventoryItemData> paid = [.. costs.SelectMany(GetRewardForCost).Select(row => new InventoryItemData(row.ItemId, row.Count))];
        State.CompletedCostSteps.AddRange(costs);
        if (paid.Count > 0)
            _ItemRoutingModule.AddItems(paid, ReceivedItems.Mark(paid, show));
        return paid;
    }

    private IEnumerable<HolidayRewardDef> CurrentRewards() =>
        CurrentEventDef is { } current ? _HolidayRewardDefs.Where(row => row.EventType == current.Type) : [];

    private IEnumerable<int> StepCosts() => CurrentRewards().Select(row => row.Cost).Distinct();

    private int CurrencyCount() => int.CreateSaturating(_ItemRoutingModule.GetItemCount(HolidayCurrencyItemId));

    private void TakeCurrency(int count) => _ItemRoutingModule.RemoveItem(new InventoryItemData(HolidayCurrencyItemId, count), null);
}
