using System.Reflection;

namespace Tools.GameSettings;

/// <summary>The player's settings. Their applied values are what is stored.</summary>
[Record]
public sealed class GameSettingsState : IRecordCallbacks
{
    [Key(0)] public object?[]? SettingsData;

    [SettingsKey(0)] public ImmediateSetting<bool> MusicEnabled = new(true);
    [SettingsKey(1)] public ImmediateSetting<bool> SoundEnabled = new(true);
    [SettingsKey(2)] public ImmediateSetting<int> GraphicsLevel = new(2);
    [SettingsKey(3)] public ImmediateSetting<int> FPSLevel = new(0);
    [SettingsKey(4)] public ImmediateSetting<int> GameController = new(1);
    [SettingsKey(5)] public ImmediateSetting<bool> MoveAssistEnabled = new(true);

    /// <summary>All settings, in the order of their keys.</summary>
    public IEnumerable<GameSetting> Settings =>
        from member in typeof(GameSettingsState).GetFields()
        let key = member.GetCustomAttribute<SettingsKeyAttribute>()
        where key is not null
        orderby key.IntKey
        select (GameSetting)member.GetValue(this)!;

    public void OnBeforeSerialize() => SettingsData = [.. Settings.Select(setting => setting.GetAppliedValueRaw())];

    public void OnAfterDeserialize()
    {
        foreach (var (setting, stored) in Settings.Zip(SettingsData ?? []))
        {
            // A value of the wrong kind would fail wherever the setting is read, so the default is kept.
            object? value = Widened(stored);
            if (value?.GetType() == setting.GetAppliedValueRaw()?.GetType())
                setting.SetAppliedValueRaw(value);
        }
    }

    /// <summary>Converts an integer of any stored width to 32 bits.</summary>
    private static object? Widened(object? stored) => stored switch
    {
        sbyte or byte or short or ushort or (uint and <= (uint)int.MaxValue) => Convert.ToInt32(stored),
        (long and >= (long)int.MinValue and <= (long)int.MaxValue) or (ulong and <= (ulong)int.MaxValue) => Convert.ToInt32(stored),
        _ => stored,
    };
}
