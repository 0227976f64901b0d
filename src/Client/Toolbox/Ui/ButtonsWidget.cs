using Brakmoor.Client.Ui.Battle;

namespace Brakmoor.Client.Toolbox;

/// <summary>Steps through animated pages with a next button; the last page has a button of its own.</summary>
public sealed class ButtonsWidget : Row
{
    private readonly Pressable _NextButton, _LastButton;
    private IAnimatable[] _items = [];
    private int _index;

    public ButtonsWidget(Pressable nextButton, Pressable lastButton)
    {
        Children = [_NextButton = nextButton, _LastButton = lastButton];
        nextButton.Clicked += () => Show(_index + 1);
    }

    /// <summary>With no items the callback is invoked at once.</summary>
    public void Setup(IEnumerable<IAnimatable> items, Action onLastButtonClicked)
    {
        _items = [.. items];
        _LastButton.Clicked = onLastButtonClicked;
        Show(0);
        if (_items.Length == 0)
            onLastButtonClicked();
    }

    private void Show(int index)
    {
        _index = index;
        _NextButton.IsActive = index < _items.Length - 1;
        _LastButton.IsActive = index == _items.Length - 1;
        foreach (var (position, item) in _items.Index())
            item.SetActive(position == index);
        _items.ElementAtOrDefault(index)?.Animate();
    }
}
