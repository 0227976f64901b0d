namespace Brakmoor.Client.Ui.Battle;

/// <summary>How each type of passive effect is shown in battle.</summary>
public sealed class PassiveEffectTypeConfig(EffectTypeConfigData defaultEffectData, IEnumerable<EffectTypeConfigData> effects)
{
    private readonly Dictionary<int, EffectTypeConfigData> _EffectsCache = effects.ToDictionary(effect => effect.EffectType);

    public EffectTypeConfigData GetData(int effectType) => _EffectsCache.GetValueOrDefault(effectType, defaultEffectData);
}

/// <summary>The icon of one type of effect and the colours of its dial.</summary>
public sealed record EffectTypeConfigData(int EffectType, Colour BackColor, Colour FillColor, string IconPath)
{
    /// <summary>Null if the path names no sprite.</summary>
    public Sprite? Icon => field ??= ContainerHolder.World.Resources.Load<Sprite>(IconPath);
}
