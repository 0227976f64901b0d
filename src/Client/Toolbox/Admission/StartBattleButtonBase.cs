using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Requests a battle. Validation is left to the signal's handler.</summary>
public abstract class StartBattleButtonBase(string key) : SignalButton<TryStartBattleSignal>(key)
{
    public abstract IAdmissionValidationInfo ValidationInfo { get; }

    public abstract IGameModeInfo ModeInfo { get; }
}
