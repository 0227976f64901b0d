namespace Brakmoor.Client.Ui.Framework;

/// <summary>One mark of a row that shows a count.</summary>
public abstract class ElementCounterWidget : Component
{
    /// <summary>Switches between the counted and the uncounted look.</summary>
    public abstract void SetActive(bool active);
}

/// <summary>A mark that changes its colour.</summary>
public sealed class ColoredElementCounterWidget(ITinted image, Colour activeColor, Colour inactiveColor) : ElementCounterWidget
{
    public override void SetActive(bool active) => image.Colour = active ? activeColor : inactiveColor;
}

/// <summary>Shows a count with the marks below its object. The initial count is 0.</summary>
public sealed class ElementCounterWidgetGroup : Component
{
    private List<ElementCounterWidget> Marks
    {
        get
        {
            if (field != null)
                return field;

            field = SceneObject.AllBelow<ElementCounterWidget>();
            field.ForEach(mark => mark.SetActive(false));
            return field;
        }
    }

    public void SetActiveElements(int count) => SwitchFirst(count, static (mark, isOn) => mark.SetActive(isOn));

    /// <summary>Hides all marks after the first <paramref name="count"/>.</summary>
    public void SetMaxElements(int count) => SwitchFirst(count, static (mark, isOn) => mark.SceneObject.IsActive = isOn);

    protected override void OnCreated() => _ = Marks;

    private void SwitchFirst(int count, Action<ElementCounterWidget, bool> set)
    {
        if (Marks.Count < count)
            EngineLog.Error($"Widgets count is less then {count}", this);

        for (int i = 0; i < Marks.Count; i++)
            set(Marks[i], i < count);
    }
}
