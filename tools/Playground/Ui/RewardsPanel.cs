/*
 * Builds a victory screen from fixed sample values and plays its reveal. The constructor lays out
 * the score, the league bar, two item cards, three goods plates and the buttons, and keeps the bar
 * and both reward rows in fields. Present works on those fields, so they must be filled before it
 * runs: once when the panel starts, and again whenever the collect button is pressed.
 */
using System.Collections;

namespace Brakmoor.Playground.Ui;

/// <summary>The end of a won battle: the score, the way through the league, and what was gained.</summary>
internal sealed class RewardsPanel : Panel
{
    private readonly Bar _league;
    private readonly Row _items, _goods;

    public RewardsPanel()
    {
        Flow = Flow.Column;
        Padding = new Edges(Space.Panel, 40, Space.Panel, Space.Panel);
        Gap = Space.Part;
        Children =
        [
            new Display("Rewards/Victory") { Colour = Hue.Gorse, Align = .5f, Height = 96 },
            new Label { Value = "300 : 241", Align = .5f },
            new Row
            {
                Gap = Space.Part, Height = 72,
                Children =
                [
                    new Icon("league", 48) { Colour = Hue.Fog },
                    new Column
                    {
                        Grow = 1,
                        Children =
                        [
                            new Row { Children = [new Body("League/Silver") { Grow = 1 }, new Label("+28") { Colour = Hue.Success }] },
                            _league = new Bar(Hue.Bone) { Height = 16, Value = .3f, Was = .62f, WasColour = Hue.Success },
                        ],
                    },
                ],
            },
            _items = new Row { Gap = Space.Part, Children = [Reward(Item.All[5]), Reward(Item.All[7])] },
            _goods = new Row { Gap = Space.Inner, Children = [Goods("soft", 1_840), Goods("key", 1), Goods("gear", 12)] },
            new Element { Grow = 1 },
            new Button("Rewards/Collect") { Role = Role.Main, Height = 112, Clicked = () => StartRoutine(Present()) },
            new Button("Rewards/Double", "advert") { Height = 72 },
        ];
    }

    protected override void OnStart() => StartRoutine(Present());

    private static Card Reward(Item item)
    {
        var card = new Card { Grow = 1, Height = 256 };
        item.ShowOn(card, isReward: true);
        return card;
    }

    /// <summary>
    /// The icon's name also picks its colour through Hue.Goods, so a new kind of goods needs a name
    /// that both know.
    /// </summary>
    private static Plate Goods(string icon, int amount) => new(Hue.Iron)
    {
        Grow = 1, Height = 120, Flow = Flow.CentredColumn,
        Children = [new Icon(icon, 52) { Colour = Hue.Goods(icon) }, new Label(Language.Amount, amount) { Align = .5f }],
    };

    // The rewards pop up one after the other while the bar grows.
    private IEnumerator Present()
    {
        // Gathered into one array because it is walked twice, first to hide and then to reveal.
        // The item cards come before the goods.
        SceneObject[] rewards = [.. _items.Children, .. _goods.Children];
        foreach (var reward in rewards)
            reward.Transform.LocalScale = Vector3.Zero;
        // Set back first, so that a replay grows from .3 again and not from where the last run
        // ended.
        _league.Value = .3f;
        _league.GrowTo(.55f);
        // Each reward waits for the one before it, so five of them at .16 take about .8 in all.
        foreach (var reward in rewards)
            yield return this.Run(.16f, t => reward.Transform.LocalScale = new Vector3(.8f + .2f * Ease.Pop(t)));
    }
}
