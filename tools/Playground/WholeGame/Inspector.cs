using System.Reflection;
using System.Text.RegularExpressions;
using Brakmoor.Client.App;
using Brakmoor.Client.Core;
using Brakmoor.Client.Signals;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Testing;
using CommonProtocol.Constants;
using GameServerProtocol.Sources.SignalBus;
using MorvelLib.SaveSystem;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using Signals.Gameplay;
using UI.Common;

namespace Brakmoor.Playground;

/// <summary>Watches a long run for what must never happen, prints each fault once, and notes the screens that the run has seen.</summary>
internal sealed partial class Inspector(RunningGame game)
{
    private const int TrailLength = 8, SecondsToGetHome = 90, SecondsToSynchronize = 120;

    private static readonly string[] Currencies =
    [
        ItemsConstants.CurrencySoft, ItemsConstants.CurrencyHard, ItemsConstants.CurrencyGears, ItemsConstants.CurrencyKeys,
        ItemsConstants.CurrencyMegaKeys, ItemsConstants.CurrencyHoliday,
    ];

    private readonly HashSet<string> _faults = [], _seen = [nameof(MenuMainPanel)];
    private readonly Queue<string> _trail = [];
    private int _unpaidBattles;

    public int Battles { get; private set; }

    public int Faults => _faults.Count;

    /// <summary>False while the game starts or changes its scene.</summary>
    public bool IsInMenu => game.World.Find<LoadingScreen>() == null
        && game.Container.ResolveOptional<SceneManagerService>() is { NextSceneLoading: false, CurrentSceneType: SceneType.Menu };

    private bool IsAtHome => !game.Get<UIWindowsService>().AnyWindow && game.Get<UIManager>().CurrentPanel == nameof(MenuMainPanel);

    [GeneratedRegex(@"^[A-Z]\w+(/\w{2,})+$|\{0\}")]
    private static partial Regex RawText { get; }

    // A command after a fatal refusal is lost, but the player has been told to start again.
    [GeneratedRegex(@"System\.\w+Exception|CRITICAL(?!.*queue is frozen)")]
    private static partial Regex Crash { get; }

    public static string BalancesOf(RunningGame game) =>
        string.Join(' ', Currencies.Select(id => $"{id.Split('_')[^1]} {game.Get<CurrencyModule>().GetCurrentCurrency(id)}"));

    /// <summary>Call after each start of the game.</summary>
    public void Watch()
    {
        game.World.Application.Browser = _ => { };
        var bus = game.Get<SignalBus>();
        bus.Subscribe<WindowOpenedSignal>(signal => Note(signal.WindowDescriptor.Name), this);
        bus.Subscribe<PanelSwitchedSignal>(signal => Note(signal.NewPanel), this);
        bus.Subscribe<ErrorShownSignal>(OnErrorShown, this);
        bus.Subscribe<PlayersLoadedSignal>(_ => OnBattleStarted(), this);
        bus.Subscribe<BattleRewardGivenSignal>(_ => _unpaidBattles--, this);
    }

    /// <summary>Adds to the last events, which are printed with a fault.</summary>
    public void Note(string what)
    {
        _seen.Add(what);
        _trail.Enqueue(what);
        if (_trail.Count > TrailLength)
            _trail.Dequeue();
    }

    public void Complain(string fault)
    {
        if (_faults.Add(fault))
            Console.WriteLine($"FAULT on {game.Time.GetUtcNow():d MMM HH:mm} after {string.Join(" > ", _trail)}\n{fault}\n");
    }

    /// <param name="isDisturbed">The services may be out of reach, which the game logs. Only its crashes count then.</param>
    public void CheckLog(bool isDisturbed = false)
    {
        var errors = game.Log.Take().Where(record => record.Severity == Severity.Error);
        foreach (var record in errors.Where(record => !isDisturbed || Crash.IsMatch($"{record}")))
            Complain($"{record}");
    }

    /// <summary>The game must be in the menu.</summary>
    public void CheckMenu()
    {
        foreach (string currency in Currencies.Where(id => game.Get<CurrencyModule>().GetCurrentCurrency(id) < 0))
            Complain($"The balance of {currency} is negative.");

        foreach (var text in game.World.FindAll<Text>().Where(text => RawText.IsMatch(text.Value)))
            Complain($"{text.SceneObject.Path} says \"{text.Value}\".");

        if (Ledger.Of(game).IsAnythingPending)
            Complain($"A battle is unpaid in the hangar: {Ledger.Of(game)}");
        if (_unpaidBattles < 0)
            Complain("A battle was paid twice.");

        // A casual battle without a score pays nothing.
        _unpaidBattles = 0;
    }

    /// <summary>
    /// Presses Escape until the home screen is bare or the menu is left, and complains if neither happens.
    /// The demand for an update stays; it offers to quit.
    /// </summary>
    public bool GoHome()
    {
        for (int second = 0; second < SecondsToGetHome; second++)
        {
            game.RunFor(1);
            if (!IsInMenu || IsAtHome || game.World.Application.WantsToQuit || game.World.Find<UpdateWindow>() != null)
                return true;

            game.World.Input.Feed.Tap(Key.Escape);
        }

        Complain($"No way out of {Whereabouts()}.");
        return false;
    }

    public string Whereabouts()
    {
        var scenes = game.Container.ResolveOptional<SceneManagerService>();
        string change = scenes?.NextScene is { } next ? $" on the way to {next}" : "";
        string windows = string.Join(", ", game.World.FindAll<WindowBase>().Select(window => window.GetType().Name));
        return $"{scenes?.CurrentSceneType}{change}, \"{game.Container.ResolveOptional<UIManager>()?.CurrentPanel}\" [{windows}]";
    }

    /// <summary>Has the backend compare the hashes once more. Needs the menu.</summary>
    public void Synchronize(IEnumerable<string> errorsOfServices)
    {
        SharedLogicCommand.AccountInfoModule.SetUsername("Inspector", userAction: true);
        game.RunFor(5);
        game.RunUntil(() => !StorageInitializer.TryInitStorage().IsHaveAnyCommands, SecondsToSynchronize).RunFor(1);
        CheckLog();
        foreach (string error in errorsOfServices)
            Complain(error);
    }

    /// <summary>Synchronizes, prints the summary and returns the exit code. Needs the menu.</summary>
    public int Finish(IEnumerable<string> errorsOfServices)
    {
        Synchronize(errorsOfServices);
        var panels = game.Get<UIManager>().SceneObject.AllBelow<RegisteredPanel>(includeInactive: true).Select(panel => panel.Name);
        var windows = typeof(Game).Assembly.GetTypes().Select(type => type.GetCustomAttribute<WindowAttribute>()?.Name).OfType<string>();
        Console.WriteLine($"Not seen: {string.Join(", ", panels.Concat(windows).Except(_seen))}");
        Console.WriteLine($"{Battles} battles, {_faults.Count} faults; {Ledger.Of(game)}");
        return _faults.Count == 0 ? 0 : 1;
    }

    private void OnBattleStarted()
    {
        Battles++;
        _unpaidBattles++;
    }

    // A hash mismatch is among these.
    private void OnErrorShown(ErrorShownSignal signal)
    {
        if (signal.ErrorType is not ("connection" or "wrong_client_version" or "purchase"))
            Complain($"The player is shown {signal}.");
    }
}
