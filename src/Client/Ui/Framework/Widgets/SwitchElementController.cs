namespace Brakmoor.Client.Ui.Framework;

/// <summary>A part of the UI that a tutorial can hide and show.</summary>
public interface ISwitchElement
{
    void SetActive(bool active);
}

/// <summary>Switches its whole object.</summary>
public class SwitchableElement : Component, ISwitchElement
{
    public void SetActive(bool active) => SceneObject.IsActive = active;
}

/// <summary>Switches the elements that were below its object when it was first used, and those that are added to it.</summary>
public sealed class SwitchElementController : Component
{
    private readonly List<ISwitchElement> _SwitchedElements = [];
    private bool _Initialized;

    public void Initialize()
    {
        if (!_Initialized)
            _SwitchedElements.AddRange(SceneObject.AllBelow<ISwitchElement>(includeInactive: true));

        _Initialized = true;
    }

    public void AddElement(ISwitchElement element) => _SwitchedElements.Add(element);

    public void DisableAll() => SetActiveAll<ISwitchElement>(false);

    /// <summary>Switches the first matching element. Throws if there is none.</summary>
    public T SetActiveFirst<T>(bool active, Func<T, bool>? predicate = null) where T : ISwitchElement
    {
        var element = Matching(predicate).First();
        element.SetActive(active);
        return element;
    }

    /// <summary>Returns the switched elements, or null if nothing matches.</summary>
    public List<T>? SetActiveAll<T>(bool active, Func<T, bool>? predicate = null) where T : ISwitchElement
    {
        var elements = Matching(predicate).ToList();
        elements.ForEach(element => element.SetActive(active));
        return elements.Count > 0 ? elements : null;
    }

    private IEnumerable<T> Matching<T>(Func<T, bool>? predicate)
    {
        Initialize();
        return _SwitchedElements.OfType<T>().Where(predicate ?? (_ => true));
    }
}
