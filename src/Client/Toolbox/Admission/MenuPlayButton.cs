/*
 * Supplies the base button with a mode and an admission rule, each taken from an optional provider
 * component or else from a stateless default shared by all buttons.
 */
namespace Brakmoor.Client.Toolbox;

/// <summary>A button that starts a battle at once. Without providers it has nothing to prepare and admits everybody.</summary>
public sealed class MenuPlayButton(string key) : StartBattleButtonBase(key)
{
    private static readonly IGameModeInfo _DefaultMode = new NothingToPrepare();
    private static readonly IAdmissionValidationInfo _DefaultAdmission = new FreeAdmission();

    public GameModeInfoProvider? ModeInfoProvider { get; init; }

    public AdmissionValidationProviderBase? AdmissionInfoProvider { get; init; }

    /// <summary>
    /// Evaluated on every read, so the answer follows the provider's current state; a provider
    /// whose GetInfo returns null also ends in free admission.
    /// </summary>
    public override IAdmissionValidationInfo ValidationInfo => AdmissionInfoProvider.IfAlive()?.GetInfo() ?? _DefaultAdmission;

    public override IGameModeInfo ModeInfo => ModeInfoProvider.IfAlive()?.GetInfo() ?? _DefaultMode;

    private sealed class NothingToPrepare : IGameModeInfo
    {
        public void Prepare() { }
    }

    private sealed class FreeAdmission : IAdmissionValidationInfo
    {
        public bool AdmissionGranted() => true;
    }
}
