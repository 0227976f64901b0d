/*
 * Builds the list of steps for the battle pass tutorial and holds back the pass's own notices
 * while they run. The steps themselves are nested classes that reach the pass, the garage and the
 * map through a shared reference container type. Two staged challenges are created with the list
 * and passed between the quest steps. What BeforeSteps switches off, AfterSteps must switch on
 * again.
 */
using Brakmoor.Client.Features;
using Menu.VehiclesManagement;

namespace Brakmoor.Client.Tutorials;

/// <summary>The tutorial of level 2: challenges, the pass's first reward, fitting that ability, and a battle.</summary>
public sealed partial class BattlePassTutorialController : MenuTutorialControllerBase
{
    /// <summary>
    /// The cut condition and the equip step both test this slot. They must agree, or the equip loop
    /// could find its work already done.
    /// </summary>
    private const byte FirstAbilitySlot = 0;

    [Dependency] private readonly BattlePassService BattlePassService = null!;
    [Dependency] private readonly BattlePassNotificationService _BattlePassNotificationService = null!;
    [Dependency] private readonly HangarVehicleService _HangarService = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagement = null!;
    [Dependency] private readonly AbilityManagementService _AbilityManagement = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;

    /// <summary>
    /// Null until BeforeSteps takes the lock, which is why AfterSteps revokes it conditionally.
    /// </summary>
    private IBattlePassNotificationLock? _BPNotificationsLock;

    public BattlePassTutorialController()
    {
        // Both quest steps must get the same epic object: the daily step stages it, and the epic
        // step finishes the card stored in it.
        var daily = StagedChallenge.Daily();
        var epic = StagedChallenge.Epic();
        // The steps are listed in playing order. Two carry a condition that breaks off all steps:
        // opening the pass, if there is no season, and leaving it, if the ability part cannot be
        // played.
        TutorialSteps =
        [
            new GoToMainPanelStep(ShowBlackout),
            new OpenPanelByTapOnWidgetStep { BreakAllStepsCondition = () => !BattlePassService.HasSeason },
            new DailyQuestsStep(daily, epic),
            new EpicQuestsStep(epic),
            new GoToRewardsStep(),
            new ClaimRewardStep("claim_normal_reward", isPremium: false),
            new ClaimRewardStep("claim_premium_reward", isPremium: true),
            new BackButtonPressStep("exit_bp", "bp_lets_equip_ability") { BreakAllStepsCondition = CutTutorialCondition },
            new GoToManagementStep(),
            new OpenAbilitySlotStep(),
            new EquipAbilityStep(),
            new CloseSlidePanelStep(),
            new BackButtonPressStep("close_management"),
            new OpenMap(),
            new SelectBattleMode(),
            new GoToBattle(),
        ];
    }

    public override string TutorialName => TutorialService.BattlePassTutorialId;

    protected override List<TutorialStep> TutorialSteps { get; }

    protected override void BeforeSteps()
    {
        base.BeforeSteps();
        BattlePassService.OpenBPPanelAfterStartingNewSeason = false;
        _BPNotificationsLock = _BattlePassNotificationService.LockNotifications(skipNotifications: true);
    }

    protected override void AfterSteps()
    {
        base.AfterSteps();
        _BPNotificationsLock?.Revoke();
        // Set to true whatever the value was before the tutorial.
        BattlePassService.OpenBPPanelAfterStartingNewSeason = true;
    }

    /// <summary>The second half needs a spare ability, and the second slot's vehicle on the turntable with room for it.</summary>
    private bool CutTutorialCondition() =>
        _HangarService.IsSlotLocked(SecondSlot)
        || _HangarService.ObservedSlotIndex != SecondSlot
        || _HangarService.GetVehicleDescriptorFromSlotPoint(SecondSlot)?.State is not { AbilitiesSlots.Count: > 0 } vehicle
        || _VehicleManagement.AbilityEquippedInSlot(vehicle.Id, FirstAbilitySlot)
        || _AbilityManagement.OwnedAbilitiesCopy.All(ability => _ItemsService.IsItemEquipped(ability.ItemId, ability.Id));

    private abstract class MenuBattlePassTutorialStep(string stepId) : MenuFirstTutorialStep(stepId)
    {
        [Dependency] protected readonly BattlePassService BattlePassService = null!;

        /// <summary>
        /// Created on first use and kept for the step. The container looks up the pass and garage
        /// panels in its constructor, which would be too early while the controller is still
        /// building its steps.
        /// </summary>
        protected BattlePassTutorialReferenceContainer ReferenceContainer => field ??= new(_UIManager);
    }
}
