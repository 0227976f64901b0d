using System.Globalization;
using CommonProtocol.Sources.CommonProtocol.Extensions;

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

    /// <summary>A cell must be written as its type demands: the game silently reads anything else as 0, false or the year 1.</summary>
    public void ExpectReadable(string where, string text, Type type)
    {
        var (isReadable, form) = Type.GetTypeCode(type) switch
        {
            TypeCode.Boolean => (bool.TryParse(text, out _), "True or False"),
            TypeCode.Int32 => (int.TryParse(text, CultureInfo.InvariantCulture, out _), "a whole number, such as 6"),
            TypeCode.Single => (float.TryParse(text, CultureInfo.InvariantCulture, out _), "a number, such as 0.5"),
            TypeCode.DateTime => (text.TryParseDateTime(out _), "a date, such as 24/12/2027"),
            _ => (text != "", "a word"),
        };
        Expect(isReadable, $"{where}: '{text}' should be {form}");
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
