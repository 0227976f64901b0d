/*
 * Collects the parts of an event id and joins them with colons when the query is converted to a
 * string. AddChildren changes the query and returns the same instance, so two ids with a common
 * beginning need two queries.
 */
namespace Brakmoor.Client.Analytics;

/// <summary>Builds the id of a design event, such as "Account:LevelUp:5".</summary>
public sealed class GameAnalyticsQuery(GameAnalyticsIntegrationService.Root root)
{
    private const string Separator = ":";

    private readonly string _Root = root.ToString();
    private readonly List<string> _Children = [];

    public static implicit operator string(GameAnalyticsQuery query) => query.ToString();

    public GameAnalyticsQuery AddChildren(GameAnalyticsIntegrationService.Event child) => AddChildren(child.ToString());

    public GameAnalyticsQuery AddChildren(int child) => AddChildren($"{child}");

    public GameAnalyticsQuery AddChildren(string child)
    {
        _Children.Add(child);
        return this;
    }

    public override string ToString() => string.Join(Separator, _Children.Prepend(_Root));
}
