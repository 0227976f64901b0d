namespace MorvelLib.SharedLogic.Modules;

/// <summary>
/// Registered in an engine that continues a session. The game's engine drops expired refunds only once, when it is built,
/// so the engines that the backend builds for each batch must drop none.
/// </summary>
public sealed class KeepExpiredRefunds;
