/*
 * Pins the numbers that RandomModule draws from a saved seed, and the weighted choice and shuffle
 * built on it. A changed number here means that saved players would draw differently from before.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class RandomModuleTests
{
    [Theory]
    [InlineData(0, 100, new[] { 21, 70, 54, 73, 81 })]
    [InlineData(100403, 3, new[] { 0 })] // Exactly a third, which as a decimal is slightly less.
    [InlineData(178163, 3, new[] { 2 })]
    public void A_seed_always_draws_the_same_numbers(int seed, int max, int[] numbers)
    {
        var random = SeededWith(seed);

        // The expected values only set how many draws are made; their order matters, since each
        // draw moves the seed on.
        Assert.Equal(numbers, numbers.Select(_ => random.RandomInt(max)));
    }

    [Fact]
    public void The_first_seed_comes_from_the_end_of_the_player_id()
    {
        var profile = new DefaultStateFactory().MakeDefaultState(new Guid("00112233-4455-6677-8899-aabbccddeeff"));
        var random = new TestPlayer(profile: profile).Module<RandomModule>();

        random.MakeDefaultState();

        Assert.Equal(189748, ((RandomModuleState)random.RawState).RandomSeed);
    }

    /// <summary>
    /// The weights 1, 0, 3 add up to 4. A fraction of 0.2 gives 0.8, inside the first weight; 0.25
    /// gives exactly 1, which passes over the zero weight to 3.
    /// </summary>
    [Theory]
    [InlineData(0.2, 1)]
    [InlineData(0.25, 3)]
    public void A_draw_on_the_border_between_two_weights_takes_the_later(decimal fraction, int chosen) =>
        Assert.Equal(chosen, SeededWith(0).ChooseByPredefinedRandom([1, 0, 3], weight => weight, fraction));

    [Fact]
    public void Shuffling_three_draws_twice()
    {
        var random = SeededWith(0);

        Assert.Equal(["c", "b", "a"], new List<string> { "a", "b", "c" }.Shuffle(random));
        // Seed 0 draws 21, 70, 54, so getting 54 here proves that the shuffle used two draws.
        Assert.Equal(54, random.RandomInt(100));
    }

    private static RandomModule SeededWith(int seed) =>
        new TestPlayer().WithSaved<RandomModuleState>(state => state.RandomSeed = seed).Module<RandomModule>();
}
