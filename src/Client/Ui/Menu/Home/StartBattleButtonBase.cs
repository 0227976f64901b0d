using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Asks for a battle. It checks nothing: that is for whoever answers the signal.</summary>
public abstract class StartBattleButtonBase(string key) : SignalButton<TryStartBattleSignal>(key)
{
    public abstract IAdmissionValidationInfo ValidationInfo { get; }

    public abstract IGameModeInfo ModeInfo { get; }
}
