using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogicClient.Gameplay.Rewards;

namespace Brakmoor.Client.Ui.Battle;

// The reward that an advert doubles, and the tickets for the next battle.
public sealed partial class GameEndPanel
{
    private readonly X2ButtonWidget _X2RewardContainer = new() { Width = 520, Height = ButtonHeight };
    private readonly AdmissionDisplay _ticketDisplay = new() { IsActive = false };

    /// <summary>The handler calls back with the doubled reward, or with null if none was granted.</summary>
    public event Action<Action<RewardListing?>>? OnDoubleRewardCallback;

    /// <summary>Shows the tickets, and locks the next battle until there is one. Does nothing if the battle needs no ticket.</summary>
    public void UpdateAdmissionData(BattleAdmissionSetupInfo? admissionInfo)
    {
        _ticketDisplay.IsActive = !string.IsNullOrEmpty(admissionInfo?.ItemCountContents);
        if (admissionInfo is not { ItemCountContents.Length: > 0 } info)
            return;

        _ticketDisplay.Show(info.ItemCountContents, info.UnlockTick);
        _NextButton.IsDisabled = info.UnlockTick != null;
    }

    private void SetupOffers(SetupDataContainer container)
    {
        _X2RewardContainer.IsActive = container.Get<DoubleRewardSetupData>() != null;
        _X2RewardContainer.Offer(ApplyX2);
        if (container.Get<BattleRestartSetupOption>() != null)
            UpdateAdmissionData(container.Get<BattleAdmissionSetupInfo>());
    }

    private void ApplyX2()
    {
        _X2RewardContainer.Button.IsDisabled = true;
        OnDoubleRewardCallback?.Invoke(OnDoubleRewardAnswered);
    }

    private void OnDoubleRewardAnswered(RewardListing? newReward)
    {
        if (!this.IsAlive())
            return;

        _X2RewardContainer.Button.IsDisabled = newReward != null;
        if (newReward == null)
            return;

        _X2RewardContainer.Congratulate();
        _RewardDisplayWidget.UpdateReward(newReward);
        _AudioService.PlaySound2D("RewardReveal");
    }

    /// <summary>Its presence makes the panel offer the double reward.</summary>
    public sealed class DoubleRewardSetupData;

    /// <param name="ItemCountContents">The ticket count as text; null or empty if the mode needs no ticket.</param>
    /// <param name="UnlockTick">The tick of the shared clock from which the next battle is allowed; null if it is allowed now.</param>
    public readonly record struct BattleAdmissionSetupInfo(string? ItemCountContents, long? UnlockTick);
}
