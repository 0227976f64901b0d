using MorvelLib.SharedLogic.Modules;
using S;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class MergingTests
{
    private const string Part = "weapon_dart";
    private const string Product = "weapon_lash";

    private static readonly MergingModule_RefreshActiveSets Refresh = new();

    private readonly TestPlayer _player = new(TestPlayer.TablesWith(tables =>
    {
        tables.MergingRecipeDefs.Add(new MergingRecipeDef { MergeRecipeId = "recipe", MergedItemId = Product, MergedItemCount = 1 });
        tables.MergingRecipeComponentDefs.AddRange(((string[])[Part, Part, CurrencyGears, CurrencyGears]).Select((itemId, position) =>
            new MergingRecipeComponentDef { MergeRecipeId = "recipe", ComponentItemId = itemId, ComponentDisplayPosition = position }));
    }));

    private readonly List<MergeComponentDesignation> _chosen;

    /// <summary>
    /// Each weapon is a separate instance with its own owned id, while gears are only counted and
    /// need no id. The balance of 2 covers both gear positions exactly.
    /// </summary>
    public MergingTests() => _chosen =
    [
        new() { PositionId = 0, ItemId = Part, ItemOwnedId = _player.WithBalance(CurrencyGears, 2).Acquire(Part) },
        new() { PositionId = 1, ItemId = Part, ItemOwnedId = _player.Acquire(Part) },
        new() { PositionId = 2, ItemId = CurrencyGears },
        new() { PositionId = 3, ItemId = CurrencyGears },
    ];

    /// <summary>
    /// Builds a fresh dictionary on each access. The actions take the test instance, so they can
    /// spoil its choice after the constructor has made it valid. With one gear left, either gear
    /// position could be met alone, but not both.
    /// </summary>
    private static Dictionary<string, Action<MergingTests>> Faults => new()
    {
        ["one too few"] = test => test._chosen.RemoveAt(3),
        ["a position twice"] = test => test._chosen[1].PositionId = 0,
        ["a position that the recipe lacks"] = test => test._chosen[1].PositionId = 9,
        ["an instance twice"] = test => test._chosen[1].ItemOwnedId = test._chosen[0].ItemOwnedId,
        ["an instance that nobody owns"] = test => test._chosen[1].ItemOwnedId = "77",
        ["a cheaper weapon under the right name"] = test => test._chosen[1].ItemOwnedId = test._player.Acquire("weapon_vector"),
        ["another item"] = test => test._chosen[3].ItemId = CurrencySoft,
        ["too few of a counted item"] = test => test._player.WithBalance(CurrencyGears, 1),
    };

    /// <summary>
    /// Only the names go to the theory, since xUnit can serialize strings to tell the cases apart,
    /// but not delegates.
    /// </summary>
    public static TheoryData<string> FaultNames => [.. Faults.Keys];

    /// <summary>
    /// Created on each access, so the command carries the choice as the fault left it.
    /// </summary>
    private MergingModule_Merge Merge => new() { recipeId = "recipe", designatedComponents = new() { List = _chosen } };

    [Fact]
    public void Merging_consumes_the_components_and_grants_the_product()
    {
        Assert.True(_player.Run<bool>(Merge));

        Assert.Equal((0, 0, 1), (_player.Count(Part), _player.Count(CurrencyGears), _player.Count(Product)));
    }

    [Theory, MemberData(nameof(FaultNames))]
    public void Wrong_components_are_refused(string fault)
    {
        Faults[fault](this);

        Assert.Equal(false, _player.Refused(Merge));
    }

    [Fact]
    public void The_recipe_groups_alternate_weekly_by_their_rotation_index()
    {
        var player = new TestPlayer(TestPlayer.TablesWith(tables => tables.MergeRecipeGroupDefs =
        [
            new() { GroupId = "third", RotationIndex = 3 },
            new() { GroupId = "second", RotationIndex = 2 },
            new() { GroupId = "never", RotationIndex = 2 },
            new() { GroupId = "first", RotationIndex = 1 },
        ]));

        // The cycle has three weeks, so the fourth returns to third. Second and never share index
        // 2, and the earlier row wins.
        foreach (string group in (string[])["third", "first", "second", "third"])
        {
            long next = player.Run<long>(Refresh);
            Assert.Equal([group], player.Module<MergingModule>().ActiveSets);

            // A group lasts seven full days: a tick before the end a refresh is refused and
            // returns the same due time, and at the end it is accepted.
            player.Clock.Advance(TimeSpan.FromDays(7) - TimeSpan.FromTicks(1));
            Assert.Equal(next, player.Refused(Refresh));
            player.Clock.Advance(TimeSpan.FromTicks(1));
        }
    }

    [Fact]
    public void An_unavailable_recipe_gets_a_stand_in_of_its_type_if_there_is_one()
    {
        string[] others = ["weapon_dart", "weapon_eagle", "weapon_claw", "vehicle_cobra", "weapon_robber"];
        // Two of the group's recipes are unavailable. The lash can be replaced by another weapon,
        // but there is no other ability for the shield, so one filler is expected.
        string[] own = [Product, "ability_shield", "weapon_vector"];
        var player = new TestPlayer(TestPlayer.TablesWith(tables =>
        {
            tables.WeaponDefs.Change(def => def.Id == Product, def => def with { Available = "FALSE" });
            tables.AbilityDefs.Change(def => def.Id == "ability_shield", def => def with { Available = "FALSE" });
            tables.MergingRecipeDefs = [.. own.Concat(others).Select(id => new MergingRecipeDef { MergeRecipeId = id, MergedItemId = id })];
            tables.MergeRecipeGroupDefs = [.. own.Select(id => new MergeRecipeGroupDef { GroupId = "abc", PecipyProductId = id })];
        }));

        player.Run(Refresh);
        player.Run(new MergingModule_TestForceRefreshSets());

        // The runtime's seeded generator is the same one of Knuth's, and "abc" gives this seed.
        var reference = new Random(1_099_313_834);
        // OrderBy asks for one key per element in order, so the shuffle takes five draws, and the
        // first weapon in the result is the filler. The group's own recipes take no draw.
        string expected = others.OrderBy(_ => reference.Next()).First(id => id.StartsWith("weapon"));
        Assert.Equal([expected], player.Module<MergingModule>().Fillers);
    }

    [Theory]
    [InlineData("", 371_857_150)]
    [InlineData("abc", 1_099_313_834)]
    public void The_subtractive_generator_draws_the_same_numbers_as_the_runtimes(string groupId, int seed)
    {
        var (random, reference) = (new SubtractiveRandom(SubtractiveRandom.SeedOf(groupId)), new Random(seed));

        Assert.All(Enumerable.Range(0, 200), _ => Assert.Equal(reference.Next(), random.Next()));
    }
}
