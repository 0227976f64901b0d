/*
 * Covers the screen after a won battle: the advert that doubles the reward and the button for the
 * next battle. Both tests reach it through `Win`, which destroys the enemies and lets the battle
 * run to its end. `Admission` supplies a ticket rule whose tickets a test grants at a chosen
 * moment.
 */
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;
using CommonProtocol.Constants;

namespace Brakmoor.Client.Tests.Features;

public sealed class BattleEndOfferTests : StoreTest
{
    private const string Double = "Game/UI/End/DoubleReward";

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void Only_a_completed_advert_doubles_the_battle_reward(bool watchesAgain, int factor)
    {
        var given = Listen<BattleRewardGivenSignal>();
        Win();
        int brass = Game.Get<BattleRewardService>().PreparedReward!.SoftReward;

        Click(Double);
        // Leaving the first advert early must not count. After the later Escape the reward must
        // have been given exactly once, with factor 1 or 2.
        Escape();
        if (watchesAgain)
        {
            Click(Double);
            WatchAdvert();
            Assert.DoesNotContain(TextOf(Double), Words);
        }

        Escape();

        Assert.Equal(
            brass * factor, Assert.Single(given).BattleRewardGiven.Single(item => item.ItemId == ItemsConstants.CurrencySoft).Count);
    }

    [Fact]
    public void The_next_battle_waits_for_a_ticket()
    {
        var admission = new Admission(Game.Time.GetUtcNow().AddHours(2));
        Game.Get<BattleInitiationService>().SetupAdmissionMode(admission);
        Win();
        var next = The<AdmissionDisplay>().SceneObject.GetAbove<Button>()!;
        Assert.True(next.IsDisabled);

        admission.GainTicket();

        Assert.False(next.IsDisabled);
        Assert.Contains("1/6", Words);
    }

    private void Win()
    {
        Game.Get<BattleRewardService>().SetRatingMode(false);
        var battle = RunningBattle.Enter(Game).RunToStart();
        // Until every player has a vehicle, `Enemies` could be incomplete and a survivor would
        // keep the battle going.
        Game.RunUntil(() => battle.Vehicles.Count == battle.Match.PlayersData.Length);
        foreach (var enemy in battle.Enemies)
            battle.Destroy(enemy, killer: battle.OwnVehicle!);
        battle.RunToEnd();
        Game.RunFor(6);
    }

    private sealed class Admission(DateTimeOffset unlock) : BattleInitiationService.IAdmissionModeSetup
    {
        private int _tickets;

        public event Action StatusMightChange = delegate { };

        public void GainTicket()
        {
            // The count rises before the event, since a listener that asks AdmissionPossible at
            // once must see the new ticket.
            _tickets++;
            StatusMightChange();
        }

        public bool AdmissionPossible() => _tickets > 0;

        public bool AskAdmission() => true;

        public long? AdmissionTimer() => unlock.UtcTicks;

        public string TicketCount() => $"{_tickets}/6";

        public void Dispose() { }
    }
}
