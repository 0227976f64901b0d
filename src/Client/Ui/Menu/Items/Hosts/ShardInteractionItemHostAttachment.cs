/*
 * Adds two buttons to the inherited progress bar and switches between them by the shard count. The
 * base class calls UpdateData for a new item and again from its per-frame check, so the buttons
 * change along with the bar. Each such call also marks the view as pending, and OnUpdate reports
 * it to the descriptor once the element is on screen. Listeners for the badge path are told the
 * current path when they subscribe and again with each new item.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu.Inventory;

/// <summary>The progress below a shard's big card, with a button that assembles the item or buys the missing shards.</summary>
public sealed class ShardInteractionItemHostAttachment : ShardProgressItemHostAttachment, IPathProvider
{
    private const float ButtonWidth = 176;

    private readonly Button _ClaimButton;
    private readonly FillUpButton _FillUpButton;
    private Action<string>? _pathUpdated;
    private bool _PendingView;

    /// <summary>
    /// The bar ends one inner space before the button column. Both buttons take the same corner, so
    /// only one may be active at a time.
    /// </summary>
    public ShardInteractionItemHostAttachment()
        : base(new ShardProgress(isStacked: true) { Left = 2, Right = ButtonWidth + Space.Inner, Bottom = 12, Track = Hue.Iron })
    {
        _ClaimButton = SceneObject.AddChild(
            new Button("Menu/UI/Shards/Assemble") { Right = 0, Bottom = 0, Width = ButtonWidth, Clicked = TriggerClaim });
        _FillUpButton = SceneObject.AddChild(new FillUpButton { Right = 0, Bottom = 0, Width = ButtonWidth, Clicked = TriggerBuyUp });
    }

    public event Action<string> OnBadgePathUpdated
    {
        add
        {
            _pathUpdated += value;
            // A late subscriber gets the current path at once, since the next call comes only with
            // another item.
            value(GetPath);
        }
        remove => _pathUpdated -= value;
    }

    /// <summary>The shard's badge path; empty while no shard is shown.</summary>
    public string GetPath => Descriptor is { } shard ? $"{shard.AssembledItemDef.ItemType}/{shard.ItemDef.Id}" : "";

    protected override void HandleDescriptor(AssemblableInventoryItemDescriptor item)
    {
        base.HandleDescriptor(item);
        _pathUpdated?.Invoke(GetPath);
    }

    protected override void UpdateData(AssemblableInventoryItemDescriptor shard)
    {
        base.UpdateData(shard);
        // With 50 shards required and a minimum of 20, a count of 50 shows the claim button, 20 to
        // 49 an enabled fill-up button, and 10 a disabled one.
        _ClaimButton.IsActive = shard.Count >= shard.RequiredAmount;
        _FillUpButton.IsActive = !_ClaimButton.IsActive;
        _FillUpButton.Show(shard);
        _PendingView = true;
    }

    protected override void OnUpdate()
    {
        // Runs first, so that a change it passes on to UpdateData can be reported in the same
        // frame.
        base.OnUpdate();
        // A card outside the screen stays pending until it is scrolled into view.
        if (!_PendingView || !OnScreen())
            return;

        _PendingView = false;
        Descriptor?.InteractionViewed();
    }

    /// <summary>
    /// The centre decides, so an element that is cut off at the edge by less than half still
    /// counts.
    /// </summary>
    private bool OnScreen() => new Rect(0, 0, World.Screen.Size.X, World.Screen.Size.Y).Contains(Box.ScreenRect.Centre);

    private void TriggerClaim() => Descriptor?.ClaimItem(callback: null, showWindow: true);

    private void TriggerBuyUp() => Descriptor?.TryFillUp(showWindow: true, callback: null);

    /// <summary>Buys the missing shards. While there are too few for that, it says how many to collect first.</summary>
    private sealed class FillUpButton : Button
    {
        private static readonly TextStyle ReasonStyle = TextStyles.Note with { Size = 20, LineHeight = 1.15f };

        public FillUpButton()
        {
            SaysWhyDisabled = true;
            Caption.Align = .5f;
        }

        public void Show(AssemblableInventoryItemDescriptor shard)
        {
            // Set before the rest, which depends on it. Both states assign every property, because
            // the same button is reused for other shards and counts.
            IsDisabled = shard.Count < shard.MinRequiredAmount;
            Style = IsDisabled ? ReasonStyle : null;
            Caption.Lines = IsDisabled ? 2 : 1;
            Caption.ForceCase = IsDisabled ? CapsMode.None : CapsMode.Upper;
            if (IsDisabled)
                Caption.SetLocalized("Menu/UI/Shards/CollectFirst", shard.MinRequiredAmount);
            else
                Text = "Menu/UI/Shards/FillUp";
        }

        protected override (float Margin, float Gap) Spacing(TextStyle style) =>
            IsDisabled ? (Space.Inner, 0) : base.Spacing(style);
    }
}
