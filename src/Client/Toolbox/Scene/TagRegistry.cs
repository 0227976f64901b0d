/*
 * Maps each word to the set of tags that carry it, in state kept by ContainerHolder, to which a
 * Tag adds itself on creation and from which it removes itself on destruction.
 */
namespace MorvelLib.Utils;

/// <summary>Finds objects by the tags of their <see cref="Tag"/> component, and logs a warning if there is no match.</summary>
public static class TagRegistry
{
    private static Registry Tagged => ContainerHolder.StateOf<Registry>();

    public static void AddObject(Tag tag)
    {
        foreach (string word in tag.Tags)
        {
            Tagged.TryAdd(word, []);
            Tagged[word].Add(tag);
        }
    }

    public static void RemoveObject(Tag tag)
    {
        foreach (string word in tag.Tags)
            Tagged.GetValueOrDefault(word)?.Remove(tag);
    }

    public static SceneObject? GetObjectByTag(string word)
    {
        if (Tagged.GetValueOrDefault(word)?.FirstOrDefault().IfAlive() is { } tag)
            return tag.SceneObject;

        EngineLog.Warning($"Object with custom tag: {word} not found");
        return null;
    }

    public static T? GetObjectByTag<T>(string word) where T : class
    {
        // Catches only a word that has no set; for a set that has become empty, the other overload
        // logs the warning.
        if (Tagged.ContainsKey(word))
            return GetObjectByTag(word)?.Get<T>();

        EngineLog.Warning($"Can't find object with custom tag = {word}");
        return null;
    }

    public static IReadOnlySet<Tag>? GetObjectsByTag(string word)
    {
        if (!Tagged.TryGetValue(word, out var tags))
            EngineLog.Warning($"Objects with custom tag: {word} not found");

        // The live set, which changes as tags are added and removed; it is empty, not null, once a
        // known word has lost its last tag.
        return tags;
    }

    private sealed class Registry : Dictionary<string, HashSet<Tag>>;
}
