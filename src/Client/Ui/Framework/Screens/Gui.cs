using UI.Sources;

namespace MorvelLib.UI;

/// <summary>A stack of screens in fixed layers, with the newest dialog above a dimming background. It outlasts all scenes.</summary>
/// <remarks>The game uses it for the backend's message boxes. Its own screens are panels and windows.</remarks>
public sealed class Gui : Element, IGui
{
    public const string Folder = "Screens/";

    private const int PopUpOrderOffset = 10;

    // Back to front. Hidden screens stay in the list, to be reused.
    private readonly List<GuiScreenData> _screens = [];
    private readonly List<GuiScreenData> _stack = [];
    private readonly List<Type> _dontStack = [];
    private GuiScreenData? _focusedScreen;
    private int _serialNumberCounter;

    public Gui() : this(new CanvasSetup(), new PopUpBackgroundSetup())
    {
    }

    public Gui(CanvasSetup canvasSetup, PopUpBackgroundSetup backgroundSetup)
    {
        Canvas = CanvasBuilder.CreateCanvas(canvasSetup);
        PopUpCanvas = CanvasBuilder.CreateCanvas(new CanvasSetup(canvasSetup.SortOrder + PopUpOrderOffset));
        PopUpBackgroundInstance = PopUpBackgroundBuilder.MakePopUpBackground(backgroundSetup);
        PopUpBackgroundInstance.SetActiveNow(false);
        Canvas.Children = [PopUpBackgroundInstance];
        Children = [Canvas, PopUpCanvas];
    }

    /// <summary>Raised with the previous and the new screen of the full-screen layers.</summary>
    public event Action<Component?, Component> OnChangeScreen = delegate { };

    public event Action<SceneObject, ScreenEvent> OnScreenEvent = delegate { };

    public Canvas Canvas { get; }

    /// <summary>Holds the top dialog and the tooltip, above the dimming background.</summary>
    public Canvas PopUpCanvas { get; }

    public CanvasGroupFader PopUpBackgroundInstance { get; }

    /// <summary>Showing one of these templates empties the back stack.</summary>
    public IReadOnlyList<string> RootScreens { get; init; } = ["MainMenuScreen", "RegistrationScreen"];

    /// <summary>The templates on the way into a battle, which the player should not return to.</summary>
    public IReadOnlyList<string> SemiBattleScreens { get; init; } =
        ["PvpOpponentsScreen", "FixtureListScreen", "RegistrationScreen", "Matchmaking2", "MapScreen"];

    public Component? TopScreen => _screens.FindLast(static entry => entry.Type.IsFullScreen && entry.IsVisible)?.Screen;

    public Component? TopDialog => TopScreenOfType(GuiScreenType.Dialog);

    public Component? TopOverlay => TopScreenOfType(GuiScreenType.Overlay);

    public bool IsLoading => TopScreenOfType(GuiScreenType.Loading) != null;

    public bool AnyVisibleDialog => TopDialog != null;

    public Component? TopScreenOfType(GuiScreenType type)
    {
        for (int index = _screens.Count - 1; index >= 0; index--)
        {
            if (_screens[index].Type == type && _screens[index].IsVisible)
                return _screens[index].Screen;
        }

        return null;
    }

    public T? Show<T>() where T : Component => Show<T>(GuiScreenType.Screen);

    public T? Show<T>(GuiScreenType type, bool preload = false) where T : Component => Show<T>(typeof(T).Name, type, preload);

    public T? Show<T>(string overridedTemplateName, GuiScreenType? type = null, bool preload = false) where T : Component =>
        Show(overridedTemplateName, typeof(T), type ?? GuiScreenType.Screen, preload)?.Get<T>();

    public Component? Show(Type screenClass, GuiScreenType? type = null, bool preload = false) =>
        Show(screenClass.Name, screenClass, type ?? GuiScreenType.Screen, preload) is { } shown ? ComponentOf(shown, screenClass) : null;

    /// <summary>Shows a new or a reused instance of a template. If there is no such template, changes nothing and returns null.</summary>
    public SceneObject? Show(string name, Type screenClass, GuiScreenType type, bool preload)
    {
        var previous = TopScreen;
        if (type == GuiScreenType.Screen && previous?.GetType() == screenClass)
            return previous.SceneObject;

        if (FindTemplate(name) is not { } template)
            return null;

        if (type.IsFullScreen && previous != null)
            Hide(previous, preload);

        var entry = FindReusable(name, type) ?? Create(template, name, screenClass, type);
        entry.Type = type;
        entry.SerialNumber = ++_serialNumberCounter;
        entry.SceneObject.IsActive = true;
        Canvas.SceneObject.AddChild(entry.SceneObject);
        AddToStack(entry);
        SendScreenEvent(entry.SceneObject, preload ? ScreenEvent.ShowPreload : ScreenEvent.Show);
        SortScreens();
        if (type.IsFullScreen)
            OnChangeScreen(previous, entry.Screen);

        return entry.SceneObject;
    }

    public T? Get<T>() where T : Component => Get<T>(typeof(T).Name);

    public T? Get<T>(string screenTypeName) where T : Component =>
        _screens.Find(entry => entry.Name == screenTypeName)?.Screen.IfAlive() as T;

    public bool IsScreenActive<T>() where T : Component => Get<T>()?.SceneObject.IsActive ?? false;

    public void Hide<T>(bool preload = false) where T : Component
    {
        if (Get<T>() is { } screen)
            Hide(screen, preload);
    }

    public void Hide(SceneObject screen, bool preload = false)
    {
        SendScreenEvent(screen, preload ? ScreenEvent.HidePreload : ScreenEvent.Hide);
        screen.IsActive = false;
        SortScreens();
    }

    public void Close<T>() where T : Component
    {
        if (Get<T>() is { } screen)
            Close(screen);
    }

    /// <summary>Destroys a screen. It stays in the back stack, so going back to it creates it again.</summary>
    public void Close(SceneObject screen)
    {
        if (_screens.RemoveAll(entry => entry.SceneObject == screen) > 0)
        {
            SendScreenEvent(screen, ScreenEvent.Close);
            screen.Destroy();
        }

        SortScreens();
    }

    public void GoBack()
    {
        if (_stack is not [.., var previous, var top])
            return;

        if (top.Screen.IfAlive() is IBackButtonOverride handler)
        {
            handler.OnBackButtonPressed();
            return;
        }

        _stack.RemoveAt(_stack.Count - 1);
        Show(previous.Name, previous.ScreenClass, previous.Type, preload: false);
    }

    /// <summary>Returns the template that going back would show, or an empty string.</summary>
    public string GetPreviousScreen() => _stack is [.., var previous, _] ? previous.Name : "";

    public void ClearSemiBattleScreenIfExists()
    {
        _stack.RemoveAll(entry => SemiBattleScreens.Contains(entry.Name));
        RemoveRepeatedTop();
    }

    /// <summary>Keeps the screens of a class out of the back stack.</summary>
    public void Ignore(Type screenClass) => _dontStack.Add(screenClass);

    /// <summary>Draws a screen above all layers, and shows it first if necessary.</summary>
    public void FocusScreen<T>() where T : Component
    {
        var screen = Get<T>() ?? Show<T>();
        _focusedScreen = _screens.Find(entry => entry.Screen == screen);
        SortScreens();
    }

    public void ResetFocusScreen(bool sort)
    {
        _focusedScreen = null;
        if (sort)
            SortScreens();
    }

    /// <summary>Logs an error and returns null if the template is missing.</summary>
    internal Template? FindTemplate(string name)
    {
        var template = World.Resources.Load<Template>(Folder + name);
        if (template == null)
            EngineLog.Error("Cannot find screen " + name);

        return template;
    }

    /// <summary>Dims everything on the main canvas, or fades the dimming out.</summary>
    internal void SetDimmed(bool isDimmed)
    {
        PopUpBackgroundInstance.SceneObject.Index = isDimmed ? int.MaxValue : 0;
        PopUpBackgroundInstance.SetActive(isDimmed);
    }

    private static Component ComponentOf(SceneObject screen, Type screenClass) =>
        screen.Components.First(screenClass.IsInstanceOfType);

    private GuiScreenData? FindReusable(string name, GuiScreenType type) =>
        _screens.Find(entry => entry.Name == name && entry.Screen.IsAlive() && !(type.AllowDuplicates && entry.IsVisible));

    private GuiScreenData Create(Template template, string name, Type screenClass, GuiScreenType type)
    {
        var instance = template.Create();
        instance.Name = name;
        var entry = new GuiScreenData(name, type, screenClass, ComponentOf(instance, screenClass));
        _screens.Add(entry);
        return entry;
    }

    private void AddToStack(GuiScreenData entry)
    {
        if (!entry.Type.Stackable || _dontStack.Contains(entry.Screen.GetType()))
            return;

        if (RootScreens.Contains(entry.Name))
            _stack.Clear();

        _stack.Add(entry);
        RemoveRepeatedTop();
    }

    // The newer of the two is kept: the older one may have been closed.
    private void RemoveRepeatedTop()
    {
        if (_stack is [.., var below, var top] && below.Name == top.Name)
            _stack.RemoveAt(_stack.Count - 2);
    }

    private void SendScreenEvent(SceneObject screen, ScreenEvent screenEvent)
    {
        screen.Get<IScreen>()?.OnScreenEvent(screenEvent);
        OnScreenEvent(screen, screenEvent);
    }

    private void SortScreens()
    {
        _screens.Sort((first, second) => SortKey(first).CompareTo(SortKey(second)));
        var topDialog = TopDialog;
        var tooltip = topDialog == null ? null : TopScreenOfType(GuiScreenType.Tooltip);
        foreach (var entry in _screens.Where(entry => entry.IsVisible))
        {
            var canvas = entry.Screen == topDialog || entry.Screen == tooltip ? PopUpCanvas : Canvas;
            canvas.SceneObject.AddChild(entry.SceneObject);
            entry.SceneObject.Index = int.MaxValue;
        }

        SetDimmed(topDialog != null);
    }

    private (bool, int, int) SortKey(GuiScreenData entry) => (entry == _focusedScreen, entry.Type.Order, entry.SerialNumber);
}
