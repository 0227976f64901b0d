namespace Brakmoor.Client.Tests.Match;

public sealed class FightGarbageTests : WholeGameTest
{
    [Fact]
    public void A_steady_fight_of_twelve_allocates_less_than_a_kilobyte_a_frame()
    {
        var fight = new MeasuredFight(Game, seed: 1, FightKind.Brawl);
        fight.Play(seconds: 40);
        var frames = fight.Play(seconds: 20);

        Assert.True(frames.Count * MeasuredFight.FrameLength >= 20, "The fight ended early.");
        Assert.InRange(frames.Average(frame => frame.Bytes), 0, 1000);
    }
}
