namespace Brakmoor.Client.Battle.Combat;

/// <summary>One damageable object of a map, with its id and its starting health.</summary>
public sealed record DestructableObjectSettingsData(string Id, DestructableObject DestructableObject, float Health);

/// <summary>Lists a map's damageable objects. Their order decides their network ids, so it must be the same on every client.</summary>
public sealed class DestructableObjectsSettings : SelfRegistered<DestructableObjectsSettings>
{
    public IReadOnlyList<DestructableObjectSettingsData> Datas { get; set; } = [];

    /// <summary>Makes <see cref="Collect"/> use the name of each scene object as its id.</summary>
    public bool UseNamesAsIds { get; init; }

    /// <summary>Makes <see cref="Collect"/> number the objects, unless their names are used.</summary>
    public bool GenerateIds { get; init; }

    /// <summary>Rebuilds the list from the objects below a root.</summary>
    /// <param name="healthOf">Returns an object's starting health.</param>
    public void Collect(SceneObject root, Func<DestructableObject, float> healthOf) => Datas =
    [
        .. root.AllBelow<DestructableObject>(includeInactive: true)
            .Select((item, index) => new DestructableObjectSettingsData(IdOf(item, index + 1), item, healthOf(item))),
    ];

    private string IdOf(DestructableObject item, int number)
    {
        if (UseNamesAsIds)
            return item.SceneObject.Name;

        return GenerateIds ? $"DestructableObject_{number}" : "";
    }
}
