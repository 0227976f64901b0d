namespace Brakmoor.Client.Match;

/// <summary>Draws the map of the next battle.</summary>
internal static class MapChoice
{
    /// <summary>Returns the map that was played last only if there is no other.</summary>
    public static SceneType Pick(RandomSource random, IReadOnlyList<SceneType> maps, SceneType? last)
    {
        SceneType[] others = [.. maps.Where(map => map != last)];
        return maps is [var only] ? only : random.Pick(others);
    }
}
