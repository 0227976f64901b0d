namespace Brakmoor.Client.Ui.Framework;

/// <summary>Forwards a fraction after a subclass has transformed it.</summary>
public abstract class UIMetaInterpolator(IEnumerable<UIInterpolator> interpolators)
    : UIInterpolatorList(interpolators, gathersInactive: false);
