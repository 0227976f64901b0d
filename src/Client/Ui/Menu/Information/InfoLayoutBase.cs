/*
 * Supplies default steps for filling the window's frame, so a page needs only a title key and a
 * content type. Setup stores the data and the frame's parts, and the other steps write to those
 * parts, so it must come first.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>A page with a title, a plain background, a thin ribbon and no count. Override what differs.</summary>
public abstract class InfoLayoutBase : IInfoWindowLayout
{
    [Dependency] protected readonly ILocalization _Localization = null!;

    protected SetupDataContainer Container { get; private set; } = SetupDataContainer.Empty;

    /// <summary>
    /// Null until Setup has run.
    /// </summary>
    protected InformationWindowRefs Refs { get; private set; } = null!;

    protected abstract string TitleKey { get; }

    protected virtual bool ShowPartsOfTitleText => false;

    protected virtual bool ShowCountWidget => false;

    /// <summary>
    /// Layouts from GetLayout are shared, so each opening replaces the values of the last. An
    /// override should call the base method.
    /// </summary>
    public virtual void Setup(SetupDataContainer container, InformationWindowRefs refs)
    {
        Container = container;
        Refs = refs;
    }

    public virtual void SetupTitle()
    {
        Refs.Title.SetLocalized(TitleKey);
        Refs.PartOfTextObject.IsActive = ShowPartsOfTitleText;
    }

    public virtual void SetupCount() => Refs.CountWidget.IsActive = ShowCountWidget;

    public virtual void SetupBackground() => Refs.SetBackground(Hue.FogDeep);

    public virtual void SetupLine() => Refs.SetLine(Hue.Fog);

    public abstract Type GetContentType();
}
