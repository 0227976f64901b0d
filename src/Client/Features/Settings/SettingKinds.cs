namespace Tools.GameSettings;

/// <summary>Takes effect as soon as it is selected.</summary>
public sealed class ImmediateSetting<T>(T defaultValue) : GameSetting<T>(defaultValue) where T : notnull
{
    public override bool SetValue(T value)
    {
        var changed = base.SetValue(value);
        if (changed)
            ApplyValue();
        return changed;
    }
}

/// <summary>Takes effect when all settings are applied.</summary>
public sealed class DelayedSetting<T>(T defaultValue) : GameSetting<T>(defaultValue) where T : notnull;

/// <summary>Takes effect when the game reloads.</summary>
public abstract class ReloadSetting<T>(T defaultValue) : GameSetting<T>(defaultValue) where T : notnull;
