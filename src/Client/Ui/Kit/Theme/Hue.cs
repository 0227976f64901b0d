using System.Reflection;

namespace Brakmoor.Client.Ui.Kit;

/// <summary>Every colour of the interface, by name.</summary>
public static class Hue
{
    // Surfaces, from dark to light.
    public static readonly Colour Ink = new(0x0A1317), Peat = new(0x111E24), Slate = new(0x1A2B33);
    public static readonly Colour Iron = new(0x243943), Steel = new(0x3A5562);

    // Text, quiet text, and the accent.
    public static readonly Colour Bone = new(0xF6F1E4), Fog = new(0xB9CACE), Gorse = new(0xFFC933);

    // Colours that carry a meaning.
    public static readonly Colour Mere = new(0x5CBBFF), Rust = new(0xFF7566), Lichen = new(0x7BD67F);
    public static readonly Colour Heather = new(0xC6A1FF), Ember = new(0xFF9A4D), Brass = new(0xE9C48C);

    // Their dark variants, for backgrounds and lips.
    public static readonly Colour FogDeep = new(0x3B5059), GorseDeep = new(0xA87208), MereDeep = new(0x1C4E73), RustDeep = new(0xB23A30);
    public static readonly Colour LichenDeep = new(0x285A3C), HeatherDeep = new(0x4E3A7D), EmberDeep = new(0x823F14);

    public static readonly Colour Ally = Mere, Enemy = Rust, Neutral = Bone, Success = Lichen, Warning = Ember, Error = Rust;

    // The teams' lights in the scene, stronger than the colours of their texts.
    public static readonly Colour OwnTeam = new(0x35C8FF), OtherTeam = new(0xFF4A2A);

    // Over the scene: plates in the hangar, plates in battle, the halo of text without a plate, the dimming behind a window.
    // A plate in battle is dark enough for Rust text to be readable in front of a white cloud.
    public static readonly Colour OverHangar = Slate.Fade(.88f), OverBattle = Ink.Fade(.84f), Halo = Ink.Fade(.8f), Dusk = Ink.Fade(.7f);

    /// <summary>The colour of a rarity's line and icon, and that of its background. Rarities run from 1 to 5.</summary>
    public static (Colour Main, Colour Deep) Rarity(int rarity) => rarity switch
    {
        <= 1 => (Fog, FogDeep),
        2 => (Lichen, LichenDeep),
        3 => (Mere, MereDeep),
        4 => (Heather, HeatherDeep),
        _ => (Ember, EmberDeep),
    };

    /// <summary>Goods keep their colour everywhere.</summary>
    public static Colour Goods(string icon) => icon switch
    {
        "hard" => Heather,
        "soft" => Brass,
        "key" => Mere,
        "ticket" => Ember,
        "gear" => Fog,
        "star" => Gorse,
        _ => Bone,
    };

    /// <summary>Returns the colour for text and icons on a background: light on dark, dark on light.</summary>
    public static Colour On(Colour ground) => ground.Green < 0x60 ? Bone : Ink;

    /// <summary>Returns a colour by its case-insensitive name, as used in markup, or null.</summary>
    public static Colour? Named(string name) =>
        typeof(Hue).GetField(name, BindingFlags.Public | BindingFlags.Static | BindingFlags.IgnoreCase)?.GetValue(null) as Colour?;
}
