using System.Globalization;

namespace MorvelLib.UI;

/// <summary>A message box on the dialog layer of the <see cref="Gui"/>, with up to two buttons.</summary>
public class GenericMessageBoxScreen : Element, IPointerDown
{
    [Dependency] protected readonly Gui Gui = null!;

    private IMessageBoxView _viewModel = null!;
    private GenericMessageBoxDef _content = new();
    private bool _isAutoHide = true;

    [Template(Gui.Folder + GenericMessageBoxDef.DefaultTemplateName)]
    public GenericMessageBoxScreen() => Children = [new GenericMessageBoxView(OnPressA, OnPressB)];

    /// <summary>The box has hidden or closed itself.</summary>
    public event Action OnClose = delegate { };

    /// <summary>The box has been hidden or destroyed, by anybody.</summary>
    public event Action<GenericMessageBoxScreen> OnHide = delegate { };

    /// <summary>If not empty, the template that replaces the default one.</summary>
    public static string DefaultTemplateOverride { get; set; } = "";

    public bool IsHIdeBlockedByAnim { get; private set; }

    public bool IsAutoHide => _isAutoHide && !IsHIdeBlockedByAnim;

    /// <summary>Returns null if the template is missing.</summary>
    public static GenericMessageBoxScreen? Show(GenericMessageBoxDef def)
    {
        var box = Show(def.Template);
        box?.Setup(def);
        return box;
    }

    /// <summary>Shows a box that stays until the program closes it.</summary>
    public static GenericMessageBoxScreen? ShowError(GenericMessageBoxDef def) => Show(def with { AutoHide = false });

    /// <summary>Shows a box without setting its content.</summary>
    public static GenericMessageBoxScreen? Show(string template)
    {
        var box = ContainerHolder.Container.Require<Gui>().Show<GenericMessageBoxScreen>(GetTemplateName(template), GuiScreenType.Dialog);
        if (box == null)
            EngineLog.Error("Screen is null!!!");

        return box;
    }

    public void Setup(GenericMessageBoxDef def)
    {
        _content = def;
        _isAutoHide = def.AutoHide;
        _viewModel.Caption = def.Caption;
        _viewModel.Description = def.Description;
        _viewModel.ShowDescription(def.Description != "");
        _viewModel.Icon = def.Icon;
        _viewModel.ButtonA = def.ButtonALabel;
        _viewModel.ButtonB = def.ButtonBLabel;
        _viewModel.UpdateView();
    }

    public void SetComplexCaption(string format, params object[] arguments) =>
        _viewModel.Caption = string.Format(CultureInfo.InvariantCulture, format, arguments);

    public void SetComplexDescription(string format, params object[] arguments) =>
        _viewModel.Description = string.Format(CultureInfo.InvariantCulture, format, arguments);

    /// <param name="delayToInvert">If positive, the real seconds after which the setting flips.</param>
    public void SetAutoHide(bool isAutoHide, float delayToInvert = 0)
    {
        _isAutoHide = isAutoHide;
        if (delayToInvert > 0)
            StartRoutine(InvertAutoHideAfter(delayToInvert));
    }

    /// <summary>For a template with an animation during which the box must not be dismissed.</summary>
    public void OnAnimEventBlockAutoHide() => IsHIdeBlockedByAnim = true;

    public void OnAnimEventUnblockAutoHide() => IsHIdeBlockedByAnim = false;

    public void OnPressA() => Press(_content.ButtonAAction);

    public void OnPressB() => Press(_content.ButtonBAction);

    /// <summary>Destroys the box, unless auto-hide is off.</summary>
    public void Close()
    {
        if (!IsAutoHide)
            return;

        Gui.Close(this);
        OnClose();
    }

    public virtual void OnPointerDown(Pointer pointer)
    {
        if (_content.TapAnywhereAction != null)
            Press(_content.TapAnywhereAction);
    }

    protected virtual IMessageBoxView CreateContext() => SceneObject.AllBelow<IMessageBoxView>().First();

    protected override void OnCreated()
    {
        this.Inject();
        _viewModel = CreateContext();
    }

    protected override void OnDisabled() => OnHide(this);

    private static string GetTemplateName(string template) =>
        template == GenericMessageBoxDef.DefaultTemplateName && DefaultTemplateOverride != "" ? DefaultTemplateOverride : template;

    private void Press(Action? action)
    {
        if (IsAutoHide)
        {
            Gui.Hide(this);
            OnClose();
        }

        action?.Invoke();
    }

    private System.Collections.IEnumerator InvertAutoHideAfter(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        _isAutoHide = !IsAutoHide;
    }
}
