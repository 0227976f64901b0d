namespace MorvelLib.UI;

/// <summary>Keeps each child of its object on the slot with the same index.</summary>
public sealed class SlotItemAligner(params Transform[] slots) : Component
{
    private Transform[] _overridenSlots = [];

    public IReadOnlyList<Transform> Slots => slots;

    /// <summary>Whether the children also take the size of their slots.</summary>
    public bool SetSize { get; init; }

    /// <summary>Uses these slots from now on; an empty array restores the original ones.</summary>
    public void OverrideSlots(Transform[] overriddenSlots)
    {
        _overridenSlots = overriddenSlots;
        Align();
    }

    protected override void OnUpdate() => Align();

    protected override void OnLateUpdate() => Align();

    private void Align()
    {
        var targets = _overridenSlots.Length > 0 ? _overridenSlots : slots;
        var children = SceneObject.Children;
        for (int i = 0; i < Math.Min(children.Count, targets.Length); i++)
        {
            var child = children[i].Transform;
            if (SetSize && child is Box box && targets[i] is Box slot && box.Size != slot.Size)
            {
                box.Width = slot.Width;
                box.Height = slot.Height;
            }
            child.Position = targets[i].Position;
            child.Rotation = targets[i].Rotation;
        }
    }
}
