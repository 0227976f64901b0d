namespace Brakmoor.Playground;

/// <summary>Compares the census after each battle with the one before, and names what keeps growing.</summary>
public sealed class LeakWatch
{
    /// <summary>Caches of content grow now and then, as with a new level. What grows after more of the battles is a leak.</summary>
    private const double AllowedShareOfRises = 0.6;

    /// <summary>Fewer battles cannot tell a leak from chance.</summary>
    private const int FewestBattles = 10;

    private readonly Dictionary<string, int> _rises = [];
    private Dictionary<string, int> _first = [], _last = [];
    private int _battles;

    public IEnumerable<string> Leaks =>
        from holder in _rises.Keys
        let rises = _rises[holder]
        let growth = _last.GetValueOrDefault(holder) - _first.GetValueOrDefault(holder)
        where _battles >= FewestBattles && rises > _battles * AllowedShareOfRises && growth >= rises
        select $"{holder} has grown in {rises} of {_battles} battles, by {growth}";

    /// <summary>Growth up to now is ignored.</summary>
    public void StartAt(Dictionary<string, int> census)
    {
        _first = census;
        _last = census;
        _battles = 0;
        _rises.Clear();
    }

    public void Add(Dictionary<string, int> census)
    {
        foreach (string holder in census.Keys.Where(holder => census[holder] > _last.GetValueOrDefault(holder)))
            _rises[holder] = _rises.GetValueOrDefault(holder) + 1;
        _last = census;
        _battles++;
    }
}
