using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>The page body of a vehicle or part: its description, followed by the facts and stats of its type.</summary>
public sealed class InfoWindowContent : SimpleInfoWindowContent
{
    private readonly Dictionary<ItemType, ItemInfoContainer> _containers = [];

    public InfoWindowContent() => DescriptionText.Colour = Hue.Fog;

    public override bool IsLarge => true;

    protected override void SetupDescriptor(InventoryItemDescriptor descriptor)
    {
        base.SetupDescriptor(descriptor);
        var type = descriptor.ItemDef.ItemType;
        if (!_containers.ContainsKey(type))
            _containers.Add(type, SceneObject.AddChild(new ItemInfoContainer(type)));

        foreach (var (containerType, container) in _containers)
            container.IsActive = containerType == type;

        _containers[type].Setup(descriptor);
    }
}
