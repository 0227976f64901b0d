using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using QV.UI.StrategicMap;

namespace QV.UI.Markers;

/// <summary>A point on the map that has a marker. Its texts are refreshed once a second, not every frame.</summary>
public abstract class StrategicMapMarkerProviderBase<TWidget, TData> : QVScreenSpaceMarkerProvider<TWidget, TData>
    where TWidget : MarkerWidget
    where TData : StrategicMapMarkerDataBase, new()
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly ILocalization _Localization = null!;

    private int? _refreshedInSecond;

    public required GameModeWidgetSetup WidgetSetup { get; init; }
    public MapModeLockControllerBase? LockProvider { get; init; }

    /// <summary>Relative to the map's badge path; empty for no badge.</summary>
    public string BadgePath { get; init; } = "";

    protected bool NotLocked() => string.IsNullOrEmpty(LockProvider?.GetLockReason());

    protected abstract void HandleClick();

    protected abstract void Describe(TData data);

    protected override bool GetVisibility() => true;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Invalidate();
    }

    /// <summary>Makes the next frame refresh the texts.</summary>
    protected void Invalidate() => _refreshedInSecond = null;

    protected void Refuse(string message) => _SignalBus.NotifyFailure(message);

    protected override void RefreshData(TData data)
    {
        base.RefreshData(data);
        if (_refreshedInSecond == (int)Clock.RealNow)
            return;

        _refreshedInSecond = (int)Clock.RealNow;
        data.Revision++;
        data.ClickCallback ??= HandleClick;
        data.WidgetSetup = WidgetSetup;
        data.BadgePathRelative = BadgePath;
        data.LockReason = LockProvider?.GetLockReason() ?? "";
        Describe(data);
    }
}

/// <summary>The marker of a game mode. A click selects the mode.</summary>
/// <param name="position">The marker's position on the map's picture.</param>
public sealed class StrategicMapMarkerProvider(string modeId, Vector2 position, StrategicModeSetupDataProviderBase setupProvider)
    : StrategicMapMarkerProviderBase<StrategicMapMarkerWidget, StrategicMapMarkerData>
{
    public string ModeId => modeId;

    public Colour PanelTintColor { get; init; }

    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            Invalidate();
        }
    }

    protected override void Describe(StrategicMapMarkerData data)
    {
        data.GameModeId = modeId;
        data.IsSelected = IsSelected;
        data.Name = _Localization.Get(LocalizationKeys.GetGameModeNameKey(modeId));
        data.Description = _Localization.Get(LocalizationKeys.GetGameModeTagKey(modeId));
    }

    protected override void HandleClick()
    {
        if (!NotLocked())
        {
            Refuse(_Localization.Format("Arena/Avaible", LockProvider!.GetLockReasonParameter));
            return;
        }

        var setupData = setupProvider.MakeData().Set(Data);
        _SignalBus.FireSignal(new BattleModeSelectedSignal(modeId, setupProvider.TemplatePath, PanelTintColor, setupData));
        _SignalBus.FireSignal(new MapCameraSetPositionSignal(position));
    }
}

/// <summary>The marker of a building. A click opens the building's panel.</summary>
public abstract class StrategicMapFeatureMarkerProvider(string titleKey, string panelName)
    : StrategicMapMarkerProviderBase<StrategicMapFeatureMarkerWidget, StrategicMapFeatureProviderData>
{
    /// <summary>The notice that a click on the locked marker raises.</summary>
    protected abstract string LockText { get; }

    protected override void Describe(StrategicMapFeatureProviderData data)
    {
        data.Name = _Localization.Get(titleKey);
        data.Description = "";
        data.ShowTimer = false;
        data.IsDone = false;
    }

    protected override void HandleClick()
    {
        if (NotLocked())
            _SignalBus.FireSignal(new RequestChangePanelSignal(panelName));
        else
            Refuse(LockText);
    }
}
