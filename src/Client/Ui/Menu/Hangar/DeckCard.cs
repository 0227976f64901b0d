/*
 * Draws one deck slot as a vehicle, an empty slot or a locked slot. The constructor creates the
 * widgets for all three states once, and the Show methods switch them on and off, so a card can
 * change state repeatedly. ShowEmpty and ShowLock go through ShowSign, which hides whatever
 * another state left visible. The sign's visibility also tells DrawGround which background to
 * paint.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;
using QV.UI.Menu.Base;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One slot of the deck: its vehicle and rating, or that it is empty or locked.</summary>
public sealed class DeckCard : Card
{
    private const float SignAboveWords = 30, SignAlone = 50;

    private readonly ItemPreviewWidget _preview;
    private readonly Icon _sign, _warning;
    private readonly Note _empty;
    private readonly CurrencyDisplayWidget _price;

    public DeckCard() : base(hasFoot: false)
    {
        _preview = SceneObject.AddChild(new ItemPreviewWidget { Left = 12, Top = 4, Width = 140, Height = 140, IsActive = false });
        _warning = SceneObject.AddChild(new Icon("warning", 32) { Left = 12, Top = 10, Colour = Hue.Warning, Halo = Hue.Halo });
        _sign = SceneObject.AddChild(new Icon(size: 44));
        _empty = SceneObject.AddChild(new Note(LocalizationKeys.EmptySlot) { Width = 200, Bottom = 24, Align = .5f });
        _price = SceneObject.AddChild(new CurrencyDisplayWidget(TextStyles.Note) { Bottom = 24 });
    }

    public void ShowVehicle(VehicleDescriptor vehicle, int rarity, int rating)
    {
        _sign.IsActive = _empty.IsActive = _price.IsActive = false;
        Rarity = rarity;
        Level = rating;
        _warning.IsActive = !vehicle.CanDrive;
        _preview.IsActive = true;
        _preview.Setup(new InventoryItemDescriptor(vehicle.State, equipped: true));
    }

    public void ShowEmpty()
    {
        ShowSign("plus", Hue.Gorse);
        // Has to follow ShowSign, which hides this note.
        _empty.IsActive = true;
    }

    /// <param name="price">Empty while another slot has to be unlocked first.</param>
    public void ShowLock(IReadOnlyList<InventoryItemData> price)
    {
        ShowSign("lock", price.Count > 0 ? Hue.Fog : Hue.Steel);
        _price.IsActive = price.Count > 0;
        // ShowSign has just put the sign at 30, which leaves room for words below. Without a price
        // there are none, so the sign moves down to 50.
        _sign.Top = price.Count > 0 ? SignAboveWords : SignAlone;
        // A price with several entries shows its first one; an empty price doesn't match the
        // pattern.
        if (price is [var first, ..])
            _price.Refresh(first);
    }

    protected override void DrawGround(Pen pen)
    {
        // An active sign means an empty or locked slot, because ShowVehicle turns it off.
        if (_sign.IsActive)
            pen.Plate(pen.Area, Hue.OverHangar);
        else
            base.DrawGround(pen);
    }

    private void ShowSign(string icon, Colour colour)
    {
        _sign.Image = icon;
        _sign.Colour = colour;
        _sign.Top = SignAboveWords;
        _sign.IsActive = true;
        _preview.IsActive = _warning.IsActive = _empty.IsActive = _price.IsActive = false;
        // Clears the rating that an earlier ShowVehicle may have set.
        Level = null;
    }
}
