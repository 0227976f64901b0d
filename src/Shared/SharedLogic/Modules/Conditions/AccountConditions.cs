using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on when and where the account was made.</summary>
internal sealed class AccountConditions : IConditionHandlerSet
{
    [Dependency] private readonly AccountInfoModule _AccountInfoModule = null!;

    [ConditionHandler("RegistrationDateLessThan")]
    private bool RegistrationDateLessThan(DateTime date) => _AccountInfoModule.AccountCreationTime < date;

    [ConditionHandler("CurrentPlatformEquals")]
    private bool CurrentPlatformEquals(string platform) =>
        Enum.TryParse<PlatformId>(platform, out var id) && id == _AccountInfoModule.CurrentPlatformId;
}
