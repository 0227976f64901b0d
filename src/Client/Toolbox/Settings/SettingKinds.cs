namespace Tools.GameSettings;

/// <summary>Takes effect when all settings are applied.</summary>
public sealed class DelayedSetting<T>(T defaultValue) : GameSetting<T>(defaultValue) where T : notnull;

/// <summary>Takes effect when the game reloads.</summary>
public abstract class ReloadSetting<T>(T defaultValue) : GameSetting<T>(defaultValue) where T : notnull;
