using Brakmoor.Client.Ui.Kit;

namespace Assets.Scripts.UI.Menu.Inventory;

/// <summary>What a button of <see cref="SelectedItemWidget"/> does and says. Without a callback it is disabled.</summary>
/// <param name="Label">Already localized; null keeps the button's usual text.</param>
public sealed record ButtonSetup(Action? ClickCallback, string? Label = null, Role Role = Role.Plain)
{
    public bool IsInteractable => ClickCallback != null;

    public static implicit operator ButtonSetup(Action? callback) => new(callback, Label: null);

    public void Click() => ClickCallback?.Invoke();
}
