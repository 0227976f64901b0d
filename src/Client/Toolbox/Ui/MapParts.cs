using QV.UI.StrategicMap;

namespace Brakmoor.Client.Toolbox;

/// <summary>Locks a marker for good.</summary>
public sealed class ComingSoonModeLock : MapModeLockControllerBase
{
    public override string GetLockReason() => Localization.Get("Menu/UI/Map/ComingSoon");
}

/// <summary>A free mode with only a description.</summary>
public sealed class BlankSetupDataProvider : StrategicModeSetupDataProviderBase
{
    public override string TemplatePath => BasicModePanelContent.BasicPath;
}
