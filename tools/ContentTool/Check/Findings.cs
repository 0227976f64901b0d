namespace Brakmoor.ContentTool;

/// <summary>Collects what is wrong with the content, in words for designers.</summary>
internal sealed class Findings
{
    private readonly List<string> _texts = [];

    public IReadOnlyList<string> Texts => _texts;

    public void Add(string text) => _texts.Add(text);

    public void Expect(bool right, string otherwise)
    {
        if (!right)
            _texts.Add(otherwise);
    }

    /// <summary>Each row's value must be one of the known ones.</summary>
    public void ExpectKnown(string where, IEnumerable<string?> values, IEnumerable<string?> known)
    {
        foreach (string? value in values.Except(known))
            _texts.Add($"{where}: there is no '{value}'");
    }

    public void ExpectUnique<T>(string where, IEnumerable<T> values)
    {
        foreach (var twice in values.GroupBy(value => value).Where(group => group.Count() > 1))
            _texts.Add($"{where}: {twice.Key} occurs {twice.Count()} times");
    }

    public void ExpectRising(string where, IEnumerable<int> values)
    {
        int[] list = [.. values];
        Expect(list.Zip(list.Skip(1)).All(pair => pair.First < pair.Second), $"{where}: must rise from row to row");
    }
}
