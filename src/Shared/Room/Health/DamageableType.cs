namespace TarvexPlugin.Services;

/// <summary>The kinds of things that have health.</summary>
public enum DamageableType
{
    Vehicle = 0,
    Ability = 1,
    DestructableObject = 2,
}
