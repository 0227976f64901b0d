/*
 * A garage screen on sample items: tabs filter the cards, a click on a card chooses its item, and
 * the details beside the list offer to upgrade or remove it. The list of items and the chosen item
 * are the state that everything is drawn from. Each change updates these first and then redraws
 * the cards and the details. Removing and leaving open a question.
 */
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Playground.Ui;

/// <summary>Choose a part on the left, read about it and act on the right.</summary>
internal sealed class GarageScreen : Element
{
    /// <summary>
    /// Shared by the details and by the right edge of the list, so that the two do not overlap when
    /// the width changes.
    /// </summary>
    private const float DetailsWidth = 568;

    private readonly Element _cards;
    private readonly ScrollView _list;
    private readonly ItemDetails _details;
    private readonly Counter _coins;
    private readonly TabGroup _kinds;

    /// <summary>
    /// The items behind the current cards, in card order. An upgrade replaces an entry here and
    /// leaves Item.All as it was, so the next change of tab starts from the unchanged items.
    /// </summary>
    private Item[] _items = [.. Item.All];
    private Item _chosen = Item.All[0];

    public GarageScreen() => Children =
    [
        new Shade(Hue.Peat, Hue.Ink),
        new IconButton("back") { Left = Space.Edge, Top = 40, Clicked = Leave },
        new Title("Garage/Title") { Left = 144, Top = 40, Height = 64 },
        new Row
        {
            Right = Space.Edge, Top = 44, Gap = Space.Part,
            Children =
            [
                new Button("Language/Code") { Width = 80, Height = 56, Clicked = () => Languages.UseNext(World) },
                new Counter("gear") { Value = 86 },
                _coins = new Counter("soft", () => { }) { Value = 48_300 },
                new Counter("hard", () => { }) { Value = 1_250 },
            ],
        },
        _kinds = new TabGroup
        {
            Left = Space.Edge, Top = 136, DefaultTabIndex = 1,
            TabMappings =
            [
                new(new TabSwitch("Garage/Vehicles")),
                new(new TabSwitch("Garage/Weapons") { News = "1" }),
                new(new TabSwitch("Garage/RunningGear")),
                new(new TabSwitch("Garage/Abilities")),
                new(new TabSwitch("Garage/Shards") { News = "2" }),
            ],
        },
        new Element   // the list, its fading end and its bar
        {
            Left = Space.Edge - Space.Part, Right = DetailsWidth + Space.Edge + 40, Top = 216, Bottom = 0,
            Children =
            [
                _list = new ScrollView
                {
                    Inset = new Edges(0, 0, 8, 0),
                    Children = [_cards = new Element { Flow = Flow.Cells(new(224, 216)), Gap = Space.Part, Padding = Space.Part }],
                },
                new Shade(Hue.Ink.Fade(0), Hue.Ink) { Left = 0, Right = 0, Bottom = 0, Height = 120 },
                new ScrollBar(_list) { Right = 0, Top = Space.Part, Bottom = Space.Edge },
            ],
        },
        _details = new ItemDetails
        {
            Right = Space.Edge, Top = 136, Bottom = Space.Edge, Width = DetailsWidth, Upgraded = Upgrade, Removed = Remove,
        },
    ];

    protected override void OnStart()
    {
        // The cards are created only in answer to a tab change, whereas the details are filled
        // right away from the first item.
        _kinds.OnTabChanged += () => ShowKind(_kinds.SelectedTab.Switch.TabIndex);
        _details.Show(_chosen);
    }

    private void ShowCards()
    {
        // Cards and items are paired by position, and pairing stops at the shorter of the two.
        // There must be one card for each item, in the same order, before this is called.
        foreach (var (card, item) in _cards.SceneObject.AllBelow<Card>().Zip(_items))
        {
            item.ShowOn(card);
            card.Clicked = () => Choose(item);
            card.IsChosen = item == _chosen;
        }
    }

    private void Choose(Item item)
    {
        _chosen = item;
        ShowCards();
        _details.Show(item);
    }

    private void ShowKind(int kind)
    {
        // Tab 1 lists all items. The others stand in for real kinds by rarity, one above the tab's
        // index: tab 0 shows rarity 1, and tab 4 shows rarity 5.
        _items = [.. Item.All.Where(item => kind == 1 || item.Rarity == kind + 1)];
        // The new cards are blank until ShowCards fills them at the end.
        _cards.Children = [.. _items.Select(_ => new Card().SceneObject)];
        _list.MoveTo(0);
        ShowCards();
    }

    private void Upgrade()
    {
        // The price is fixed: the first upgrade takes the counter from 48,300 to 44,100.
        _coins.RunTo(_coins.Value - 4_200);
        var upgraded = _chosen with { Level = _chosen.Level + 1 };
        // The upgraded item is a copy, so it has to take the old one's place in the list before it
        // is chosen. Otherwise no card would match the chosen item and the cards would show the
        // old level.
        _items = [.. _items.Select(item => item == _chosen ? upgraded : item)];
        Choose(upgraded);
    }

    private void Remove() => Ask("Remove");

    private void Leave() => Ask("Leave");

    /// <summary>
    /// The key is the prefix of four texts: "Remove" leads to Remove/Title, Remove/Message,
    /// Remove/Accept and Remove/Decline. A new question needs all four.
    /// </summary>
    private void Ask(string key) => UiServices.Windows.OpenDialog(WindowParameters.DefaultCachedModal, new DialogWindowSetupData
    {
        TitleLocalizationKey = World.Screen.Language.Format($"{key}/Title", _chosen.Name),
        NoLocalizeMessageText = World.Screen.Language.Format($"{key}/Message", _chosen.Name),
        AcceptLocalizationKey = $"{key}/Accept", DeclineLocalizationKey = $"{key}/Decline",
        ButtonLayoutType = DialogWindowButtonLayoutType.DeclineAcceptLayout, IsRisky = true,
    });
}
