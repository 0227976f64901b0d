namespace Brakmoor.Client.Ui.Framework;

/// <summary>A window that a feature would like to show at a gate.</summary>
/// <param name="ShowCondition">Checked when the request's turn comes; false skips it.</param>
public sealed record UIWindowGateRequest(
    Type WindowType, Predicate<UIWindowGate> ShowCondition, WindowParameters WindowParameters, SetupDataContainer SetupDataContainer,
    Action<object?>? ResultCallback = null);
