/*
 * Gives every player a name with markup and checks that the loading widget, name plate, kill line
 * and name marks show the tags as plain letters.
 */
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tests.Ui.Battle;

public sealed class PlayerNameTests : BattleFrameTest
{
    private const string Name = "<b>Tam</b>";

    [Fact]
    public void Markup_in_a_name_is_shown_as_it_is_written_wherever_the_name_stands()
    {
        var battle = EnterBattle(match => match.PlayersData.ToList().ForEach(player => player.Nickname = Name)).RunToStart();
        // Added by hand, since the battle is already running and the loading stage is over.
        Game.World.Add(new Canvas { Children = [new LoadingPlayerWidget(Hue.Ally) { Nickname = Name }] });
        battle.Destroy(battle.Enemies[0], battle.OwnVehicle!);
        Game.RunFor(1);

        Element[] places = [The<LoadingPlayerWidget>(), The<NamePlate>(), The<KillLine>(), .. Game.World.FindAll<NameMark>()];
        var names = places.SelectMany(place => place.SceneObject.AllBelow<Text>(includeInactive: true))
            .Where(text => text.Value.StartsWith(Name, StringComparison.Ordinal))
            .ToList();
        // Guards against an empty list, on which Assert.All would pass.
        Assert.True(names.Count > 4);
        Assert.All(names, name => Assert.True(name.IsPlain));
    }
}
