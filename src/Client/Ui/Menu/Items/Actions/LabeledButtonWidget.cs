using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>A button of an item's action menu. For an item that is for sale, the main button shows its price.</summary>
public class LabeledButtonWidget : Button
{
    public LabeledButtonWidget(string icon = "", Role role = Role.Plain) : base(icon: icon) => Role = role;

    [Catalogue]
    public static void AddTemplates(ResourceStore resources)
    {
        Add("Equip", () => new LabeledButtonWidget("check", Role.Main));
        Add("Unequip", () => new LabeledButtonWidget("minus"));
        Add("Manage", () => new LabeledButtonWidget("workshop"));
        Add("SeeDetail", () => new LabeledButtonWidget("info"));
        Add("Purchase", () => new LabeledButtonWidget(role: Role.Main));
        Add("PurchaseSoft", () => new LabeledButtonWidget(role: Role.Main));
        Add("Workshop", () => new ShardLabeledButtonWidget());
        Add("NotEnoughEnergy", () => new NotEnoughEnergyWidget());

        void Add(string key, Func<LabeledButtonWidget> create) => resources.AddTemplate(Path.ItemSelectWidgetButton(key), () => create());
    }

    /// <param name="label">Already localized.</param>
    public virtual void SetupLabel(string label, InventoryItemDescriptor? item, Action listener, SetupDataContainer additionalData)
    {
        Caption.Value = label;
        Clicked = listener;
        if (Role == Role.Main && item is PurchasableInventoryItemDescriptor product)
            this.ShowPrice(product.Price);
    }
}

/// <summary>Says how much energy a vehicle lacks for a weapon.</summary>
public sealed class NotEnoughEnergyWidget() : LabeledButtonWidget("energy", Role.Risk)
{
    public override void SetupLabel(string label, InventoryItemDescriptor? item, Action listener, SetupDataContainer additionalData) =>
        base.SetupLabel(label.Replace("{0}", $"{Math.Abs(additionalData.Get<EnergyData>().EnergyLeft)}"), item, listener, additionalData);

    /// <param name="EnergyLeft">What the vehicle would have left with the weapon; negative.</param>
    public readonly record struct EnergyData(int EnergyLeft);
}

/// <summary>Assembles an item or fills up its shards. It is disabled until enough shards have been collected to buy the rest.</summary>
public sealed class ShardLabeledButtonWidget() : LabeledButtonWidget(role: Role.Main)
{
    public override void SetupLabel(string label, InventoryItemDescriptor? item, Action listener, SetupDataContainer additionalData)
    {
        base.SetupLabel(label, item, listener, additionalData);
        if (item is not AssemblableInventoryItemDescriptor { Ready: false } shard)
            return;

        IsDisabled = !shard.CanGetItem;
        if (IsDisabled)
        {
            Style = TextStyles.Note;
            SaysWhyDisabled = true;
            Caption.SetLocalized("Menu/UI/Shards/CollectFirst", shard.MinRequiredAmount);
            return;
        }

        Text = "Menu/UI/Shards/FillUp";
        this.ShowPrice(shard.AssemblePrice);
    }
}
