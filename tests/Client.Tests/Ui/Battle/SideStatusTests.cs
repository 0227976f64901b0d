/*
 * Destroys one enemy and checks that only the enemy side's count and marks change.
 */
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tests.Ui.Battle;

public sealed class SideStatusTests : HudTest
{
    [Fact]
    public void A_destroyed_enemy_leaves_the_marks_and_the_count_of_its_side_only()
    {
        // The first status is the player's side, the second the enemy's.
        var (own, other) = (Shown<TeamVehiclesHeadStatus>()[0], Shown<TeamVehiclesHeadStatus>()[1]);
        int brought = Game.Get<GameQueryService>().TeamVehiclesCount(Enemies[0].TeamIndex);
        string[] ownBefore = WordsOn(own);

        Battle.Destroy(Enemies[0], Own);
        Game.RunUntil(() => Enemies.Length == 5);

        // The count is written as left\brought, so 12 brought and one lost reads 11\12.
        Assert.Equal([$@"{brought - 1}\{brought}"], WordsOn(other));
        Assert.Equal(5, other.SceneObject.AllBelow<Icon>().Count(mark => mark.Colour == Hue.Enemy));
        Assert.Equal(ownBefore, WordsOn(own));
    }
}
