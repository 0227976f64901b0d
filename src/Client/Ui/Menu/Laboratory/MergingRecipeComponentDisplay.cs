/*
 * Draws one component slot as a jar with an item card, two buttons and a pipe. The panel calls
 * UpdateState after each change, and the display asks the controller for the slot's state and item
 * instead of storing them. Clicks go back to the controller, which changes the state and has the
 * displays updated again. Only the pipe runs on its own time, as OnUpdate moves its light towards
 * the target that UpdateState has set.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu.Merging;

/// <summary>A jar for one component, and its pipe to the still. Both are lit while the jar holds its item.</summary>
public sealed class MergingRecipeComponentDisplay : MergingRecipyDisplayBase
{
    private const float CardWidth = 240, CardHeight = 248, CardTop = 106, ButtonTop = 406;

    private readonly Element _Trail;
    private readonly FadingImage _jar;
    private readonly PlateFrame _Frame;
    private readonly Button _AddComponentButton, _ClearComponentButton;
    private readonly float _pipeLength;
    /// <summary>
    /// The lit share of the pipe, from 0 for dark to 1 for fully lit.
    /// </summary>
    private Glide _flow;
    /// <summary>
    /// The fill state at the last update, kept so that a change can be told from a mere refresh.
    /// </summary>
    private bool _isFull;

    public MergingRecipeComponentDisplay(IController panel, int slot) : base(panel)
    {
        // The slot number is an index into the pipe pictures, so it must be one of theirs.
        var (corner, dark, lit) = LaboratoryPictures.Pipes[slot];
        ComponentSlotId = slot;
        _pipeLength = lit.Size.X;
        Children =
        [
            new LargeImage(dark) { Left = corner.X, Top = corner.Y, Width = _pipeLength, Height = dark.Size.Y },
            _Trail = new Element
            {
                Left = corner.X, Top = corner.Y, Width = 0, Height = lit.Size.Y, Clips = true,
                Children = [new LargeImage(lit) { Left = 0, Width = _pipeLength, Height = lit.Size.Y }],
            },
            new Element
            {
                Left = LaboratoryPictures.JarLeft(slot), Top = LaboratoryPictures.Floor - LaboratoryPictures.JarHeight,
                Width = LaboratoryPictures.JarWidth, Height = LaboratoryPictures.JarHeight,
                Children =
                [
                    _jar = new FadingImage { Inset = 0 },
                    new Element
                    {
                        Top = CardTop, Width = CardWidth, Height = CardHeight,
                        Children =
                        [
                            _Frame = new PlateFrame(Hue.Steel),
                            DisplayHost = new InventoryItemHost(InventoryItemWidgetType.Big) { Width = CardWidth, Height = CardHeight },
                        ],
                    },
                    _AddComponentButton = new Button("Laboratory/Add", "plus") { Top = ButtonTop, Width = CardWidth, Clicked = Select },
                    _ClearComponentButton = new Button("Laboratory/TakeOut", "close")
                    {
                        Top = ButtonTop, Width = CardWidth, Clicked = () => panel.ClearComponentSlot(slot),
                    },
                ],
            },
        ];
        // The card does the same as the add button. It also works on a full jar, where that button
        // is hidden, so the item can be exchanged.
        DisplayHost.Clicked += Select;
    }

    public int ComponentSlotId { get; }

    /// <summary>Marks the jar whose item is being chosen.</summary>
    public bool IsSelected
    {
        set
        {
            DisplayHost.IsSelected = value;
            // The frame gives way while the host shows its own selection.
            _Frame.IsActive = !value;
        }
    }

    public override void UpdateState()
    {
        var state = Controller.CheckRecepySlotContent(ComponentSlotId);
        bool isFull = state == RecipySlotState.ItemProvided;
        // A slot that the recipe doesn't have hides the whole display, pipe included.
        IsActive = state != RecipySlotState.SlotDisabled;
        base.UpdateState();

        DisplayHost.IsGreyed = !isFull;
        _jar.Sprite = isFull ? LaboratoryPictures.FullJar : LaboratoryPictures.EmptyJar;
        // Steel means that the player has no free item for the slot. A jar that is full or could
        // be filled has the success colour.
        _Frame.Colour = state == RecipySlotState.NoItemAvailable ? Hue.Steel : Hue.Success;
        _AddComponentButton.IsActive = !isFull;
        _ClearComponentButton.IsActive = isFull;
        // Every change in the panel refreshes all jars, so the glide is started only when this
        // jar's own state has changed.
        if (isFull != _isFull)
            _flow.To(isFull ? 1 : 0, Motion.Grow);
        _isFull = isFull;
    }

    protected override InventoryItemDescriptor? GetHostContent() => Controller.GetSlotData(ComponentSlotId);

    protected override void OnUpdate()
    {
        // Widens the clipping element and not the picture inside it, so the light is uncovered
        // along the pipe without being stretched. A pipe 400 long shows its first 100 at a value
        // of .25.
        if (_flow.Step(Clock.RealDelta))
            _Trail.Width = _pipeLength * _flow.Value;
    }

    private void Select() => Controller.StartComponentInstanceSelect(ComponentSlotId);
}
