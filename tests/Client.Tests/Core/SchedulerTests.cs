/*
 * Tests a scheduler that spreads visits to its objects over frames. Visitor collects the
 * characters it visits, and Play turns them into one entry per frame, with "-" for a frame without
 * a visit.
 */
namespace Brakmoor.Client.Tests.Core;

public sealed class SchedulerTests : GameTest
{
    /// <summary>
    /// A is registered twice but visited once per round. At rate 2 a frame takes two objects and
    /// wraps round, as in "CA"; at 0.5 the first visit falls in the third frame.
    /// </summary>
    [Theory]
    [InlineData(1f, "", false, "A B C A B C A")]
    [InlineData(2f, "", false, "AB CA BC AB")]
    [InlineData(0.5f, "", false, "- - A - - B - - C")]
    [InlineData(1f, "BC", false, "A - - - - A -")]
    [InlineData(1f, "BC", true, "A A A")]
    public void Objects_are_visited_in_turn_at_the_given_rate(float rate, string leaving, bool shrinks, string frames)
    {
        var visitor = new Visitor(rate, shrinks);
        "ABCA".ForEach(visitor.Register);
        leaving.ForEach(visitor.Unregister);

        Assert.Equal(frames, Play(visitor, frames.Split(' ').Length));
    }

    [Fact]
    public void A_failing_object_does_not_stop_the_others()
    {
        var visitor = new Visitor(1, false);
        "A!B".ForEach(visitor.Register);

        // The failing object uses up its turn, which shows as "-", and the round goes on with B.
        Assert.Equal("A - B A", Play(visitor, 4));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Visits_continue_after_objects_are_removed_and_end_when_stopped()
    {
        var visitor = new Visitor(1, shrinks: true);
        "ABC".ForEach(visitor.Register);
        Play(visitor, 2);

        "BC".ForEach(visitor.Unregister);
        Step();
        visitor.Stop();
        Step();

        // C was next when it was removed, so the turn must pass to A; after Stop the last frame
        // adds nothing.
        Assert.Equal("A", visitor.TakeVisits());
    }

    private string Play(Visitor visitor, int frames)
    {
        visitor.Play(Container.Require<EngineEventProvider>());
        // The first entry is taken before any Step, so visits made by starting count as frame one.
        List<string> visits = [visitor.TakeVisits()];
        while (visits.Count < frames)
        {
            Step();
            visits.Add(visitor.TakeVisits());
        }

        return string.Join(' ', visits);
    }

    private sealed class Visitor(float rate, bool shrinks) : Scheduler<char>
    {
        private string _visits = "";

        protected override float ObjectsPerFrame => rate;

        protected override bool MaintainConstantLoadAmmount => shrinks;

        public string TakeVisits() => Interlocked.Exchange(ref _visits, "").WithDefault("-");

        /// <summary>
        /// If the right side throws, the assignment never happens and earlier visits are kept.
        /// </summary>
        protected override void UpdateObject(char target) => _visits += target == '!' ? throw new InvalidOperationException() : target;
    }
}
