/*
 * Links each page name to the fields of Definitions that hold it, found once by reflection over
 * their GooglePageRef attributes. Replacing a page takes three steps in this order: Parse makes
 * and checks a new list without touching the tables, Replace puts it into its field, and
 * RebuildLookup refills the dictionary from it. Pages without a dictionary skip the id checks and
 * the last step.
 */
using System.Collections;
using System.Reflection;
using MorvelLib.Serialization;
using MorvelLib.ServerShared;

namespace MorvelLib.SharedLogic;

/// <summary>One table of <see cref="Definitions"/>: its name, the field of its rows and, for some, the field of its lookup by id.</summary>
public sealed class DefinitionPage
{
    private const string IdMember = "Id";

    private readonly FieldInfo _list;
    private readonly FieldInfo? _lookup;

    /// <summary>
    /// The fields come in metadata order, so Definitions must declare a page's list before its
    /// lookup.
    /// </summary>
    private DefinitionPage(IGrouping<string, FieldInfo> fields)
    {
        Name = fields.Key;
        _list = fields.First();
        _lookup = fields.ElementAtOrDefault(1);
    }

    /// <summary>All pages, in the order of their fields.</summary>
    public static IReadOnlyList<DefinitionPage> All { get; } =
    [
        .. from table in typeof(Definitions).GetFields()
           orderby table.MetadataToken
           group table by table.GetCustomAttribute<GooglePageRefAttribute>()!.PageName into fields
           select new DefinitionPage(fields),
    ];

    public string Name { get; }

    public Type RowType => _list.FieldType.GenericTypeArguments[0];

    /// <summary>
    /// Matches the exact letter case; an unknown name gives null.
    /// </summary>
    public static DefinitionPage? Find(string name) => All.FirstOrDefault(page => page.Name == name);

    public IList RowsIn(Definitions definitions) =>
        (IList?)_list.GetValue(definitions) ?? throw new DefinitionsException("There is no list of rows.", Name);

    /// <summary>Parses the page's JSON into a new list and checks that no id is repeated.</summary>
    internal IList Parse(string json)
    {
        var rows = (IList)Activator.CreateInstance(_list.FieldType)!;
        Populate(Name, json, rows);
        // The throwaway dictionary runs the id checks early, so a bad page fails before any table
        // has changed.
        if (_lookup is not null)
            Index(rows, new Dictionary<string, object>());
        return rows;
    }

    /// <summary>Parses rows into a list; an error names the page.</summary>
    internal static void Populate(string page, string json, IList rows)
    {
        try
        {
            DefsParser.PopulateObject(json, rows);
        }
        catch (DefinitionsException error)
        {
            // The parser does not know the page, and the exception cannot be altered, so a copy
            // with the page name replaces it and keeps the inner cause.
            throw new DefinitionsException(error.Problem, page, error.Row, error.Member, error.Line, error.InnerException);
        }
    }

    /// <summary>
    /// The lookup still holds the old rows until RebuildLookup runs.
    /// </summary>
    internal void Replace(Definitions definitions, IList rows) => _list.SetValue(definitions, rows);

    internal void RebuildLookup(Definitions definitions)
    {
        if (_lookup?.GetValue(definitions) is not IDictionary lookup)
            return;

        // Emptied rather than exchanged, so whoever holds the dictionary sees the new rows.
        lookup.Clear();
        Index(RowsIn(definitions), lookup);
    }

    private void Index(IList rows, IDictionary lookup)
    {
        // Only a public property counts here; a field called Id would not be found.
        var idMember = RowType.GetProperty(IdMember) ?? throw new DefinitionsException("Its rows have no id.", Name);
        for (int i = 0; i < rows.Count; i++)
        {
            // Null, an empty string and a value that is not a string all count as missing. Errors
            // count rows from one, so index 0 is reported as row 1.
            if (idMember.GetValue(rows[i]) is not string { Length: > 0 } id)
                throw new DefinitionsException("The id is missing.", Name, i + 1, IdMember);
            if (lookup.Contains(id))
                throw new DefinitionsException($"An earlier row has the id \"{id}\" too.", Name, i + 1, IdMember);

            lookup.Add(id, rows[i]);
        }
    }
}
