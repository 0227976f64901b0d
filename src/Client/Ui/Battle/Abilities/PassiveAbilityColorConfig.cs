namespace Brakmoor.Client.Ui.Battle;

/// <summary>The colour of each passive ability's plaque, in the menus and in battle.</summary>
public sealed class PassiveAbilityColorConfig(Colour defaultColor, IEnumerable<PassiveAbilityColorConfig.SpecifiedColor> specifiedColors)
{
    private readonly Dictionary<string, Colour> _colours = specifiedColors.ToDictionary(entry => entry.ID, entry => entry.Color);

    public Colour GetPassiveAbilityColor(string abilityId) => _colours.GetValueOrDefault(abilityId, defaultColor);

    public sealed record SpecifiedColor(string ID, Colour Color);
}
