using System.Collections.Concurrent;
using static Brakmoor.Client.Content.StillLife;

namespace Brakmoor.Client.Content;

/// <summary>The four chests. Closed and open, a chest stands on the same spot, so one picture can replace the other.</summary>
public static class ChestPictures
{
    public static readonly Vector2 Size = new(600, 620);

    private static readonly ConcurrentDictionary<(string ChestId, bool IsOpen), Sprite> Pictures = [];

    public static Sprite Of(string chestId, bool isOpen = false) =>
        Pictures.GetOrAdd((chestId, isOpen), static key => Paint(key.ChestId, key.IsOpen));

    /// <summary>The rarity whose colours are shown behind a chest.</summary>
    public static int RarityOf(string chestId) => chestId switch { "chest_tin" => 2, "chest_crate" => 3, "chest_strongbox" => 4, _ => 5 };

    private static Sprite Paint(string chestId, bool isOpen) => Picture($"{chestId}{(isOpen ? "_open" : "")}", Size, s =>
    {
        Action<StillLife, bool> paint = chestId switch
        {
            "chest_tin" => BiscuitTin.Draw,
            "chest_crate" => ToolCrate.Draw,
            "chest_strongbox" => Strongbox.Draw,
            _ => Hoard.Draw,
        };
        using (s.Floor(296, 500))
            paint(s, isOpen);
    });
}
