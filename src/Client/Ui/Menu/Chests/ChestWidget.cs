/*
 * Presents one chest as a card, in a wide layout for the mega chest or a narrow one for the
 * others. The constructor fixes the layout and the number of reward widgets; Setup then fills them
 * and can run again for another chest. The open and info buttons run the caller's actions, while a
 * click on the picture opens the ChestInfoWindow from here. The nested Stage holds the ground and
 * the picture and handles the pointer.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One chest on offer, with its best finds and the button that opens it. A click on its picture lists its contents.</summary>
public sealed class ChestWidget : Plate
{
    private const float StageHeight = 464, MegaInfoWidth = 720;

    /// <summary>The grounds are wide enough for a 21:9 screen, and cropped on others.</summary>
    private const float GroundWidth = 832, MegaGroundWidth = 1880;

    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly Text _name;
    private readonly MoorGround _ground;
    private readonly ChestPicture _picture;
    /// <summary>
    /// Lies right below the stage and takes the chest's main colour. The mega layout leaves it out.
    /// </summary>
    private readonly Image _line = new() { Left = 0, Right = 0, Top = StageHeight, Height = 8 };
    private readonly Button _OpenButton = new("Menu/Chests/Open");
    private readonly IconButton _InfoButton = new("info", 56);
    private readonly ChestRewardWidget[] _RewardsWidgets;
    /// <summary>
    /// Null until Setup; ShowContents hands it to the window, which requires a chest.
    /// </summary>
    private ChestProductData? _chest;

    /// <summary>
    /// The flag sets the layout for good, while Setup takes the price rule from the chest, so both
    /// should describe the same kind.
    /// </summary>
    public ChestWidget(bool isMega) : base(Hue.Slate)
    {
        // The counts match the grids: six widgets fill two rows of three, four fill one row of
        // four.
        _RewardsWidgets = [.. Enumerable.Range(0, isMega ? 6 : 4).Select(_ => new ChestRewardWidget { Height = isMega ? 176 : 104 })];
        _name = isMega ? new Title() : new Heading();
        _name.Grow = 1;
        _ground = isMega
            ? new MoorGround(new Vector2(MegaGroundWidth, ChestsPanel.BodyHeight), new Vector2(MegaGroundWidth / 2, 360), 310, 540)
            : new MoorGround(new Vector2(GroundWidth, StageHeight), new Vector2(GroundWidth / 2, 262), 184, 340);
        _picture = new ChestPicture(isMega ? 800 : 552) { Top = -90 };
        _OpenButton.Height = isMega ? 112 : 96;
        Grow = 1;
        Cut = 24;
        // This comes last because the layouts place the name, ground and picture created above.
        Children = isMega ? MegaLayout() : RegularLayout();
    }

    /// <summary>Makes its button the screen's main one.</summary>
    public bool IsRecommended { set => _OpenButton.Role = value ? Role.Main : Role.Plain; }

    public void Setup(Action onOpen, Action onInfo, ChestProductData chestProductData)
    {
        _chest = chestProductData;
        _OpenButton.Clicked = onOpen;
        _InfoButton.Clicked = onInfo;
        // The mega chest shows no price. Another chest shows its first one, so its Prices must not
        // be empty.
        _OpenButton.Price = _chest.IsMega ? null : (MenuIcons.OfGoods(_chest.Prices[0].CurrencyId), _chest.Prices[0].Count);
        _name.SetLocalized(_chest.NameKey);
        _ground.Colours = _chest.Colours;
        _line.Colour = _chest.Colours.Main;
        _picture.Show(_chest);

        var loot = _chest.GetLoot();
        foreach (var (index, widget) in _RewardsWidgets.Index())
        {
            // With three finds and four widgets, the last widget is hidden. Finds beyond the
            // number of widgets are not shown here.
            widget.IsActive = index < loot.Count;
            if (widget.IsActive)
                widget.SetItem(loot[index]);
        }
    }

    protected override void OnCreated() => this.Inject();

    private SceneObject[] RegularLayout() =>
    [
        new Stage(this) { Left = 0, Right = 0, Top = 0, Height = StageHeight },
        _line,
        new Row { Left = Space.Panel, Right = 24, Top = 20, Children = [_name, _InfoButton] },
        new Column
        {
            Left = 24, Right = 24, Bottom = 24, Gap = Space.Inner,
            Children = [BestFindsCaption(), Finds(columns: 4, gap: 12), new Element { Height = 4 }, _OpenButton],
        },
    ];

    private SceneObject[] MegaLayout() =>
    [
        new Stage(this) { Inset = new Edges(0, 0, MegaInfoWidth, 0) },
        new Column
        {
            Right = 40, Top = 20, Bottom = Space.Panel, Width = MegaInfoWidth - 2 * 40, Gap = 14,
            Children =
            [
                new Row { Children = [_name, _InfoButton] },
                new Body("Menu/Chests/Mega/Hint") { Colour = Hue.Fog },
                new Element { Grow = 1 },
                BestFindsCaption(),
                Finds(columns: 3, gap: Space.Part),
                _OpenButton,
            ],
        },
    ];

    private static Note BestFindsCaption() => new("Menu/Chests/BestFinds") { Colour = Hue.Fog };

    /// <summary>
    /// Places the widgets made in the constructor, so Setup can refill them without touching the
    /// layout.
    /// </summary>
    private Grid Finds(int columns, float gap) =>
        new(columns) { Gap = gap, Children = [.. _RewardsWidgets.Select(find => find.SceneObject)] };

    private void ShowContents() => _UIWindowsService
        .ScheduleWindowOpening<ChestInfoWindow, bool>(WindowParameters.DefaultCachedModalOnly, new SetupDataContainer().Set(_chest));

    /// <summary>The chest on its ground. It grows a little under the pointer.</summary>
    private sealed class Stage : Pressable
    {
        private const float HoverGrowth = .04f;

        private readonly Element _picture;
        /// <summary>
        /// Runs from 0 at rest to 1 under the pointer; OnUpdate turns it into the scale.
        /// </summary>
        private Glide _hover;

        public Stage(ChestWidget owner)
        {
            Name = "ChestPicture";
            Clicked = owner.ShowContents;
            // The ground comes first, so the picture lies on top of it.
            Children = [owner._ground, _picture = owner._picture];
        }

        /// <summary>
        /// Any state but Highlighted, a press included, lets the picture shrink back.
        /// </summary>
        protected override void OnStateChanged(ControlState state, bool isInstant) =>
            _hover.To(state == ControlState.Highlighted ? 1 : 0, Motion.Rise);

        protected override void OnUpdate()
        {
            // The scale is written only when the glide reports a step. Half way it is 1.02, at the
            // end 1.04, and the ground keeps its size.
            if (_hover.Step(Clock.RealDelta))
                _picture.Box.LocalScale = new Vector3(1 + HoverGrowth * _hover.Value);
        }

        protected override void Draw(Pen pen) => pen.FocusRing(this, cut: 0);
    }
}
