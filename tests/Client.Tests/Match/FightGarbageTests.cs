using Path = QV.Common.Path;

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

    [Fact]
    public void The_vehicles_that_are_still_to_come_are_built_before_the_fight_and_dropped_after_it()
    {
        var fight = new MeasuredFight(Game, seed: 1, FightKind.ThreeLives);
        var vehicleBase = Game.World.Resources.Load<Template>(Path.VehicleBaseTemplate)!;

        // Objects are numbered as they are made.
        bool IsStocked() => new SceneObject().Id > vehicleBase.Create().Id;

        Assert.True(IsStocked());
        fight.Leave();
        Assert.False(IsStocked());
    }
}
