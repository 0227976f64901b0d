namespace Tools.GameSettings;

/// <summary>One setting: the value that the player has selected, and the one that the game runs with.</summary>
public abstract class GameSetting(object? defaultValue = null)
{
    public event Action? OnSettingChanged;

    public event Action? OnSettingApplied;

    public bool RequiresApplication => !Equals(SelectedValueRaw, AppliedValueRaw);

    protected object? AppliedValueRaw { get; private set; } = defaultValue;

    protected object? SelectedValueRaw { get; private set; } = defaultValue;

    /// <summary>Selects a value. Returns true if it differs from the previous one.</summary>
    public virtual bool SetValue(object? value)
    {
        if (Equals(value, SelectedValueRaw))
            return false;

        SelectedValueRaw = value;
        OnSettingChanged?.Invoke();
        return true;
    }

    public virtual void ApplyValue()
    {
        if (!RequiresApplication)
            return;

        AppliedValueRaw = SelectedValueRaw;
        OnSettingApplied?.Invoke();
    }

    public object? GetAppliedValueRaw() => AppliedValueRaw;

    /// <summary>Sets both values, and raises no event.</summary>
    public void SetAppliedValueRaw(object? value) => AppliedValueRaw = SelectedValueRaw = value;
}

/// <summary>A setting whose values have one type.</summary>
public abstract class GameSetting<T>(T defaultValue) : GameSetting(defaultValue) where T : notnull
{
    public T AppliedValue => (T)AppliedValueRaw!;

    public T SelectedValue => (T)SelectedValueRaw!;

    public virtual bool SetValue(T value) => SetValue((object)value);
}
