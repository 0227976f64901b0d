/*
 * Turns each scored kill into a banner and a sound. The words depend on the streak, and a quick
 * second kill replaces the banner of the first.
 */
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Announces the player's kills: first blood and streaks.</summary>
public sealed class KillStreakAnnouncerWidget : BattleWidget
{
    private const int RampageNumber = 5;
    private const float StayTime = 2;

    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly Banner _banner = new();

    public KillStreakAnnouncerWidget()
    {
        Height = 64;
        Flow = Flow.Row;
        Children = [_banner];
    }

    protected override void Connect() => this.Listen<LocalPlayerKillScoredSignal>(OnKillScored);

    /// <summary>
    /// The order matters: first blood wins over any streak, and each later case relies on the
    /// earlier ones having failed. Streaks of 2 to 4 give Several, 5 gives Rampage and 6 or more
    /// Unstoppable.
    /// </summary>
    private static string KeyOf(LocalPlayerKillScoredSignal kill) => kill switch
    {
        { FirstBlood: true } => "Game/UI/Streak/FirstBlood",
        { KillerStreak: <= 1 } => "Game/UI/Streak/One",
        { KillerStreak: < RampageNumber } => "Game/UI/Streak/Several",
        { KillerStreak: RampageNumber } => "Game/UI/Streak/Rampage",
        _ => "Game/UI/Streak/Unstoppable",
    };

    private void OnKillScored(LocalPlayerKillScoredSignal kill)
    {
        _banner.Show("skull", Hue.Gorse, StayTime, KeyOf(kill), kill.KillerStreak);
        _AudioService.PlaySound2D("KillScored", forceSingle: true);
    }
}
