using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace UI.Menu.Settings;

/// <summary>A choice from a list. While the list is open, the back button closes only that.</summary>
public sealed class SettingsDropdown : Element
{
    private readonly Dropdown _Dropdown;
    private UINavigationService? _UINavigation;

    public SettingsDropdown() => Children =
    [
        _Dropdown = new Dropdown { Left = 0, Right = 0, Changed = index => OnValueChanged?.Invoke(index), Opened = OnSwitched },
    ];

    /// <summary>Called with the index of the option that the player chose.</summary>
    public Action<int>? OnValueChanged { get; set; }

    public void ClearOptions() => _Dropdown.Keys = [];

    public void AddOptions(IEnumerable<string> keys) => _Dropdown.Keys = [.. _Dropdown.Keys, .. keys];

    public void Setup(int initialValue, UINavigationService uiNavigation)
    {
        _Dropdown.Chosen = initialValue;
        _UINavigation = uiNavigation;
    }

    protected override void OnDisabled() => _Dropdown.IsOpen = false;

    protected override void OnDestroyed() => Unlock();

    private void OnSwitched(bool isOpen)
    {
        if (isOpen)
            _UINavigation?.SubscribeToBackButton(LockBackButton);
        else
            Unlock();
    }

    private bool LockBackButton()
    {
        _Dropdown.IsOpen = false;
        return false;
    }

    private void Unlock() => _UINavigation?.UnsubscribeFromBackButton(LockBackButton);
}
