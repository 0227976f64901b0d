/*
 * Supplies sample weapons and copies them onto cards. All joins the twenty written out in First
 * with forty variations from Later; static fields are initialised from top to bottom, so First
 * must stay above All. ShowOn then transfers one item's state to a Card.
 */
namespace Brakmoor.Playground.Ui;

/// <summary>An item of the garage, with what its card shows.</summary>
internal sealed record Item(string Name, string Kind, int Rarity, int Level, int Stars = 1)
{
    private static readonly Item[] First =
    [
        new("Harrier", "rocket", 4, 12, 2) { IsUsed = true }, new("Curlew", "bullet", 3, 14, 2) { IsUsed = true },
        new("Will-o'-wisp", "laser-cannon", 5, 3) { IsNew = true }, new("Stonechat", "shotgun", 2, 9, 2), new("Peat Piper", "flame", 3, 7),
        new("Sundew", "laser-beam", 4, 5), new("Lapwing", "bullet", 1, 10, 3), new("Bittern", "shotgun", 3, 2),
        new("Snipe", "laser-cannon", 2, 6), new("Merlin", "rocket", 1, 10, 3), new("Tinder", "flame", 2, 4), new("Plover", "bullet", 2, 1),
        new("Heron", "laser-beam", 5, 1) { LockedUntil = 26 }, new("Raven", "rocket", 5, 1) { LockedUntil = 28 },
        new("Moor Drake", "flame", 4, 1) { LockedUntil = 30 }, new("Dipper", "shotgun", 1, 1), new("Kestrel", "laser-cannon", 1, 1),
        new("Dunlin", "bullet", 1, 1), new("Ember", "flame", 1, 1), new("Glint", "laser-beam", 1, 1),
    ];

    /// <summary>Sixty weapons: the first twenty, and then again with a number.</summary>
    public static readonly Item[] All = [.. First, .. Enumerable.Range(First.Length, 60 - First.Length).Select(Later)];

    public bool IsUsed { get; init; }
    public bool IsNew { get; init; }

    /// <summary>The player's level that opens it; 0 if it is open.</summary>
    public int LockedUntil { get; init; }

    public Sprite? Picture => Icons.Sheet.Find(Kind);

    public void ShowOn(Card card, bool isReward = false)
    {
        // Locked items and rewards show no level: Heron, locked until 26, gets a null level and 0
        // stars although its own values are 1 and 1.
        bool isLocked = LockedUntil > 0, showsLevel = !isLocked && !isReward;
        card.Picture = Picture;
        card.Kind = Kind;
        card.Rarity = Rarity;
        card.Caption.Value = Name;
        (card.Level, card.Stars) = showsLevel ? (Level, Stars) : ((int?)null, 0);
        card.IsLocked = isLocked;
        card.IsUsed = IsUsed;
        card.News = IsNew ? "" : null;
        card.Condition.SetLocalized("Garage/LockedUntil", LockedUntil);
    }

    /// <summary>
    /// Walks through First in steps of 7, which shares no factor with 20, so each run of twenty
    /// uses every model once, in mixed order. Index 20 gives 140 % 20 = 0, "Harrier 2"; index 21
    /// gives 147 % 20 = 7, "Bittern 2"; from index 40 on the number is 3. IsNew and LockedUntil are
    /// carried over from the model.
    /// </summary>
    private static Item Later(int index)
    {
        var model = First[index * 7 % First.Length];
        return model with { Name = $"{model.Name} {index / First.Length + 1}", IsUsed = false };
    }
}
