/*
 * Gives the pass windows their shared services, sizes, cells and main button. A derived window
 * picks the button for the Enter key by overriding EnterButton, which OnUpdate reads anew at each
 * press, so the choice may change while the window is open.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A window of the pass. It hides the top bar's counters, and Enter presses its main button.</summary>
public abstract class BattlePassWindowBase<TResult> : WindowBase<TResult>
{
    protected const float NarrowWidth = 584, ButtonHeight = 104, CellWidth = 156;

    [Dependency] protected readonly BattlePassService _BattlePassService = null!;
    [Dependency] protected readonly AudioService _AudioService = null!;

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride { get; } = [];

    /// <summary>Null for a window whose main button spends money.</summary>
    protected virtual Pressable? EnterButton => null;

    protected static InventoryItemHost CreateCell() => new(InventoryItemWidgetType.Small) { Width = CellWidth, IsLoot = true };

    protected static InventoryItemHost CreateLockedCell()
    {
        var cell = CreateCell();
        cell.SceneObject.AddChild(new PassLock());
        return cell;
    }

    /// <summary>
    /// The click handler is optional because some windows assign the button to CloseButton instead.
    /// </summary>
    protected static Button CreateMainButton(string key = "", Action? clicked = null) => new(key)
    {
        Left = Space.Panel, Right = Space.Panel, Bottom = Space.Panel, Height = ButtonHeight, Role = Role.Main, Clicked = clicked,
    };

    /// <summary>
    /// A missing price takes the button's own store price display with null; a known one becomes
    /// part of the caption.
    /// </summary>
    protected static void ShowPrice(Button button, string? price)
    {
        if (price == null)
            button.ShowStorePrice(null);
        else
            button.Caption.SetLocalized("Menu/UI/BattlePass/BuyFor", price);
    }

    protected override void OnUpdate()
    {
        // With a null EnterButton the key press has no effect.
        if (IsEnterPressed)
            EnterButton?.Click();
    }
}
