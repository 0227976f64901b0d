using MorvelLib.SharedLogicBase;

namespace Brakmoor.ContentTool;

/// <summary>A new profile on the game's own rules, with a clock that is moved by hand.</summary>
public sealed class Player : TimeProvider
{
    private readonly SharedLogicCore _rules;
    private readonly Definitions _pages;
    private readonly HashSet<string> _everOwned = [];

    public Player(Definitions pages, Guid id, DateTime start)
    {
        _pages = pages;
        Now = start;
        _rules = new SharedLogicCore(new DefaultStateFactory().MakeDefaultState(id), pages, this);
        _everOwned.UnionWith(Parts.Select(part => part.ItemId));

        Get<ItemRoutingModule>().ItemAdded.Subscribe((_, _) => NoteNewParts());
        Get<AccountExperienceModule>().LevelUpDing.Subscribe(level => News?.Invoke($"level {level}"));
        Get<BattlePassModule>().BattlePassLevelChanged.Subscribe((_, level) => News?.Invoke($"pass level {level}"));
        Get<VehicleModule>().DeckSlotOpened.Subscribe((_, slot) => News?.Invoke($"deck slot {slot + 1}"));
        Get<LeagueModule>().LeagueIdChanged.Subscribe((_, league) => NoteLeague(league));
        Get<UpgradeModule>().ItemUpgraded.Subscribe(NoteTier);
    }

    /// <summary>Something that the player has never had or been before.</summary>
    public event Action<string>? News;

    public DateTime Now { get; set; }
    public int Level => Get<AccountExperienceModule>().CurrentLevel;
    public int League => Get<LeagueModule>().CurrentLeague;
    public int BestLeague { get; private set; } = 1;
    public int PassLevel => Get<BattlePassModule>().GetCurrentLvl();
    public IReadOnlyList<VehicleState> Vehicles => Get<VehicleModule>().OwnedVehiclesCopy;

    /// <summary>The vehicles and everything that can be mounted on them.</summary>
    public IEnumerable<IInventoryState> Parts =>
    [
        .. Vehicles, .. Get<SuspensionModule>().OwnedSuspensionsCopy, .. Get<WeaponModule>().OwnedWeaponsCopy,
        .. Get<AbilityModule>().OwnedAbilitiesCopy,
    ];

    public long this[string item] => Get<ItemRoutingModule>().GetItemCount(item);

    public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);

    public TModule Get<TModule>() where TModule : class => _rules.GetModule<TModule>();

    /// <summary>Whether the player has ever owned it.</summary>
    public bool Knows(string part) => _everOwned.Contains(part);

    public int Rarity(IInventoryState part) => _pages.ItemDefDict[part.ItemId].Rarity;

    /// <summary>The price of the next upgrade; null at the max.</summary>
    public InventoryItemData? NextPrice(IInventoryState part) => Get<UpgradeModule>().CalculateUpgradePrice(part.Id)?.Single();

    public bool Buy(string product) => Do(new PurchaseModule_PurchaseProduct { productId = product, purchaseCount = 1 }) is true;

    /// <returns>The command's result.</returns>
    public object? Do<TCommand>(TCommand command) where TCommand : class
    {
        object? answer = _rules.Process<object>(new Command
        {
            Timestamp = Now.Ticks,
            SerialNumber = _rules.CommandSerialNumber + 1,
            SerializedCommandData = CommandContainer.Pack(command, _rules.Serializer),
        });
        _rules.OnExecuteScheduled?.Invoke();
        _rules.ExecuteOrderedScheduledActions();
        return answer;
    }

    private void NoteNewParts()
    {
        foreach (var part in Parts.Where(part => _everOwned.Add(part.ItemId)))
            News?.Invoke(part.ItemId);
    }

    private void NoteLeague(int league)
    {
        if (league <= BestLeague)
            return;

        BestLeague = league;
        News?.Invoke($"league {league}");
    }

    private void NoteTier(UpgradeResult upgrade)
    {
        if (upgrade.TierUp)
            News?.Invoke($"{upgrade.ItemId} tier {upgrade.Tier}");
    }
}
