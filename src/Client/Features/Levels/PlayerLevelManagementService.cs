using Brakmoor.Client.App;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>The player's level and the way to the next. A new level is held back until the menu is there to announce it.</summary>
public sealed class PlayerLevelManagementService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly SheduledEventService _SheduledEventService = null!;
    [Dependency] private readonly AccountExperienceModule _AccountExperienceModule = null!;

    public int CurrentLevel => _AccountExperienceModule.CurrentLevel;

    /// <summary>From 0 to 1; at the highest level it is 1.</summary>
    public float LevelUpProgress => _AccountExperienceModule.IsMaxLevel
        ? 1
        : (float)_AccountExperienceModule.AccumulatedExperience / _AccountExperienceModule.NextLevelExperience;

    public void Load()
    {
        _AccountExperienceModule.LevelUpDing.Subscribe(BroadcastLevelUp);
        _AccountExperienceModule.UpdateLevelProgress.Subscribe(BroadcastXPUpdate);
    }

    public void Unload()
    {
        _AccountExperienceModule.LevelUpDing.Unsubscribe(BroadcastLevelUp);
        _AccountExperienceModule.UpdateLevelProgress.Unsubscribe(BroadcastXPUpdate);
    }

    private void BroadcastLevelUp(int level) => _SheduledEventService.ScheduleEvent(new PlayerLevelChangedSignal(level));

    private void BroadcastXPUpdate(int newXPAmount) => _SignalBus.FireSignal(new PlayerLevelProgressChangedSignal(newXPAmount));
}
