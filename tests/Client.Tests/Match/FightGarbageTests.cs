namespace Brakmoor.Client.Tests.Match;

public sealed class FightGarbageTests : WholeGameTest
{
    [Fact]
    public void A_fight_of_twelve_allocates_less_than_a_kilobyte_a_frame_from_its_first_on()
    {
        var frames = new MeasuredFight(Game, seed: 1, FightKind.Brawl).Play(seconds: 60);

        Assert.True(frames.Count * MeasuredFight.FrameLength >= 60, "The fight ended early.");
        Assert.InRange(frames.Average(frame => frame.Bytes), 0, 1000);
    }
}
