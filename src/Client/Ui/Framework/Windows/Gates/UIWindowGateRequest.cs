namespace Brakmoor.Client.Ui.Framework;

/// <summary>A window that a feature would like to show at a gate.</summary>
/// <param name="ShowCondition">Whether it is still wanted, asked when its turn has come.</param>
public sealed record UIWindowGateRequest(
    Type WindowType, Predicate<UIWindowGate> ShowCondition, WindowParameters WindowParameters, SetupDataContainer SetupDataContainer,
    Action<object?>? ResultCallback = null);
