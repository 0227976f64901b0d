namespace Brakmoor.Client.Tutorials;

/// <summary>The first menu tutorial: unlock a slot, buy a vehicle and place it, take the daily ration, start a battle.</summary>
public sealed partial class MenuTutorialController : MenuTutorialControllerBase
{
    public override string TutorialName => TutorialService.MenuTutorialId;

    protected override List<TutorialStep> TutorialSteps { get; } =
    [
        new SwitchToNextSlotTutorialStep(),
        new UnlockSlot(),
        new OpenVehiclesShop(),
        new BuyVehicle(),
        new CloseRewardWindow(),
        new CloseVehiclesShop(),
        new PlaceVehicleInSlot(),
        new OpenOffer(),
        new ClaimFreePack(),
        new CloseRewardWindow(),
        new CloseOfferShop(),
        new OpenMap("go_to_battle"),
        new SelectBattleMode(),
        new GoToBattle(),
    ];

    protected override void BeforeSteps()
    {
        base.BeforeSteps();
        ShowBlackout();
    }
}
