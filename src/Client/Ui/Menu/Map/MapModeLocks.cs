using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;

namespace QV.UI.StrategicMap;

/// <summary>Decides whether a marker of the map is locked.</summary>
public abstract class MapModeLockControllerBase
{
    /// <summary>What the notice of a locked marker names, such as a level.</summary>
    public virtual string GetLockReasonParameter => "??";

    /// <summary>Returns the text on the locked marker, or an empty string if it is unlocked.</summary>
    public abstract string GetLockReason();

    protected static ILocalization Localization => ContainerHolder.Container.Require<ILocalization>();
}

/// <summary>Locks a marker below a player level that the remote configuration names.</summary>
public sealed class LevelRequiredModeLock(string remoteConfigKey) : MapModeLockControllerBase
{
    public override string GetLockReasonParameter => $"{LevelRequired()}";

    public int LevelRequired() => ContainerHolder.Container.Require<RemoteConfigService>().GetValue<int>(remoteConfigKey);

    public override string GetLockReason() =>
        ContainerHolder.Container.Require<PlayerLevelManagementService>().CurrentLevel >= LevelRequired()
            ? ""
            : Localization.Format("Menu/UI/Map/OpensAtLevel", LevelRequired());
}
