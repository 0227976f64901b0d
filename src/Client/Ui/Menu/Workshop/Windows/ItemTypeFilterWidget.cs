using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A row of tabs, one for each type of item.</summary>
public sealed class ItemTypeFilterWidget : Row
{
    private readonly List<ItemTypeFilterButton> _Buttons = [];

    public ItemTypeFilterWidget() => Gap = Space.Inner;

    /// <summary>The index of the highlighted tab. Later setups keep it.</summary>
    public int CurrentSelected { get; private set; }

    public void Setup(IEnumerable<ItemType> types, Action<ItemType> onFilterChanged)
    {
        _Buttons.ForEach(button => button.Destroy());
        _Buttons.Clear();
        foreach (var (index, type) in types.Index())
        {
            _Buttons.Add(SceneObject.AddChild(new ItemTypeFilterButton(type) { Clicked = Select }));

            void Select()
            {
                CurrentSelected = index;
                UpdateStates(immediate: false);
                onFilterChanged(type);
            }
        }

        UpdateStates(immediate: true);
    }

    private void UpdateStates(bool immediate)
    {
        foreach (var (index, button) in _Buttons.Index())
            button.SetSelected(index == CurrentSelected, immediate);
    }

    private sealed class ItemTypeFilterButton : TabSwitch
    {
        public ItemTypeFilterButton(ItemType type) : base(LocalizationKeys.GetItemTypeManyNameKey(type), MenuIcons.OfItemType(type))
        {
            Ground = Hue.Iron;
            Padding = (24, 0);
        }
    }
}
