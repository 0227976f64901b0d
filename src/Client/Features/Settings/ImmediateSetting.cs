namespace Tools.GameSettings;

/// <summary>Takes effect as soon as it is selected.</summary>
public sealed class ImmediateSetting<T>(T defaultValue) : GameSetting<T>(defaultValue) where T : notnull
{
    public override bool SetValue(T value)
    {
        bool changed = base.SetValue(value);
        if (changed)
            ApplyValue();
        return changed;
    }
}
