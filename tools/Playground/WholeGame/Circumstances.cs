/*
 * Puts a running game, its services or its store into rare states, so that the windows belonging
 * to them appear. `ArrangeNext` takes the occasions in turn from a random starting point and runs
 * one action, which works through game commands, signals, skipped time or changed files. Some
 * effects show in the menu at once, others only after a restart, which `NeedRestart` tells the
 * caller. A changed content version lasts until `WithdrawNewVersion` puts the usual one back.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Core;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Playground.Ui;
using Brakmoor.Services.Hosting;
using Brakmoor.Shared.Backend;
using Brakmoor.Testing;
using CommonProtocol.Constants;
using GameServerProtocol.Sources.SignalBus;
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;
using QV.UI.Menu;
using QV.UI.Menu.Merging;
using Signals.Gameplay;

namespace Brakmoor.Playground;

/// <summary>Brings about, in the menu, what a random player would hardly ever meet: the windows of some rare occasions.</summary>
internal sealed class Circumstances(RunningGame game, RunningServices services, RandomSource chance)
{
    private const int BattlesBeforeRating = 5, VictoriesThatPromptRating = 2;

    /// <summary>
    /// Taken at construction, before any occasion can change the options, so it tells what to
    /// return to.
    /// </summary>
    private readonly ServicesOptions _usualOptions = services.Options;
    /// <summary>
    /// Null until the second profile has been made; after that the same code is used again.
    /// </summary>
    private string? _signInCode;
    private int _next = chance.Range(0, 100);

    /// <summary>Whether what was arranged last is only met at the next start.</summary>
    public bool NeedRestart { get; private set; }

    /// <summary>Until the next start.</summary>
    public bool IsStoreInTrouble => game.Container.ResolveOptional<IStoreController>() is DemoStore { Fault: not DemoStore.Faults.None };

    /// <summary>
    /// The random amounts are drawn when an action runs, not when this list is read.
    /// </summary>
    private (string Name, Action Arrange)[] All =>
    [
        ("experience", () => PlayerScript.Give(ItemsConstants.Experience, chance.Range(100, 3_000))),
        ("season ends", EndSeasons),
        ("no gears", SpendGears),
        ("full jars", FillJars),
        ("store trouble", () => ((DemoStore)game.Get<IStoreController>()).Fault = (DemoStore.Faults)chance.Range(0, 16)),
        ("victories", Win),
        ("older notes", ForgetNotes),
        ("new version", () => services.ChangeRules()),
        ("second profile", LinkSecondProfile),
    ];

    /// <summary>Arranges one after the other, and returns what it was.</summary>
    public string ArrangeNext()
    {
        // Comes first, so that a new version arranged last time does not reach into the next
        // occasion.
        WithdrawNewVersion();
        // The counter only grows and the remainder wraps it: 47 % 9 is 2, which is "no gears", and
        // the next call gets "full jars".
        var (name, arrange) = All[_next++ % All.Length];
        // Reset before the action, which may set it again.
        NeedRestart = false;
        arrange();
        return name;
    }

    /// <summary>Call before each start of the game, because nobody can install the new version here.</summary>
    public void WithdrawNewVersion()
    {
        // The services are restarted only if the content folder has really changed.
        if (services.Options.ContentFolder == _usualOptions.ContentFolder)
            return;

        services.Options = services.Options with { ContentFolder = _usualOptions.ContentFolder };
        services.Start();
    }

    /// <summary>Upgrades an item until only gears are missing for its next tier.</summary>
    private void SpendGears()
    {
        PlayerScript.Give(ItemsConstants.CurrencySoft, 1_000_000);
        string weapon = chance.Pick(game.Get<WeaponManagementService>().OwnedWeaponsCopy).Id;
        // Goes on only while the price is a single item that the player can pay. A price of
        // several items ends the loop, as does one that is too high.
        while (game.Get<UpgradeModule>().CalculateUpgradePrice(weapon) is [var price] && CanPay(price))
            SharedLogicCommand.UpgradeModule.UpgradeItem(weapon);

        bool CanPay(InventoryItemData price) => game.Get<CurrencyModule>().GetCurrentCurrency(price.ItemId) >= price.Count;
    }

    /// <summary>Fills the jars of the laboratory's first recipe, so that it can be merged.</summary>
    private void FillJars()
    {
        var laboratory = game.Get<MergingService>();
        if (!laboratory.IsMergingUnlocked || laboratory.GetRecipeDescriptor(laboratory.RecepiList[0]) is not { } recipe)
            return;

        // The components are given before the panel opens, so that they are there to be chosen.
        foreach (var component in recipe.ComponentDescriptors.Values)
            PlayerScript.Give(component.ItemDef.Id);

        game.CloseAllWindows();
        game.OpenPanel(MenuPanelNames.Laboratory);
        var player = new UiDriver(game.World);
        string use = game.Get<ILocalization>().Get("Laboratory/ItemSelect/Use");
        // The list is a copy, because the clicks change the world while the loop runs. Each jar
        // takes two clicks: one on the jar, then one on the button that uses the item.
        foreach (var jar in game.World.FindAll<MergingRecipeComponentDisplay>().ToList())
        {
            Click(jar.SceneObject.GetBelow<InventoryItemHost>());
            Click(player.FindControls(use).FirstOrDefault());
        }

        void Click(Element? element)
        {
            // An element that is missing or covered is skipped, but the game still runs on for a
            // second.
            if (element != null && player.CanReach(element))
                player.Click(element);
            game.RunFor(1);
        }
    }

    private void Win()
    {
        // Books the victories directly, without playing. Each reward is scheduled before it is
        // given, and the battle is finished last.
        for (int battle = 0; battle < BattlesBeforeRating; battle++)
        {
            SharedLogicCommand.BattleRewardModule.ScheduleReward(new BattleStatisticsPackage { IsVictory = true });
            SharedLogicCommand.BattleRewardModule.GiveReward();
            SharedLogicCommand.BattleStatisticsModule.FinishScheduledBattle();
        }

        game.Get<Config>().StorePageURL = "https://example.org/brakmoor";
        for (int battle = 0; battle < VictoriesThatPromptRating; battle++)
            game.Get<SignalBus>().FireSignal(new GameEndSignal(LocalWin: true, default));
        game.Scenes.LoadScene(SceneType.Menu);
    }

    /// <summary>
    /// Records an old version as the last one whose notes were viewed, then loads the menu again so
    /// that it starts from that state.
    /// </summary>
    private void ForgetNotes()
    {
        SharedLogicCommand.AccountInfoModule.ApplicationVersionInfoViewed("0.9");
        game.Scenes.LoadScene(SceneType.Menu);
    }

    /// <summary>Twice, because the second season begins without the premium pass.</summary>
    private void EndSeasons()
    {
        // No month is longer than 31 days, so each skip ends in a later month. The menu is loaded
        // after each one, so that both season ends are met separately.
        for (int season = 0; season < 2; season++)
        {
            game.CloseAllWindows();
            PlayerScript.Give(BattlePassModule.ExperienceItemId, 500);
            game.Time.Skip(TimeSpan.FromDays(31));
            game.Scenes.LoadScene(SceneType.Menu);
            game.RunTo(SceneType.Menu).RunFor(1);
        }
    }

    /// <summary>Signs the player in, from the next start on, with a code that opens somebody else's profile.</summary>
    private void LinkSecondProfile()
    {
        // The other profile is made only once. Its game starts first without the code and again
        // with it, so that the profile which is then made rich is the one the code opens.
        if (_signInCode == null)
        {
            _signInCode = SignInCode.Create();
            using var other = new RunningGame { Launch = game.Launch };
            other.Start();
            WriteCode(other);
            other.Start().RunTo(SceneType.Menu);
            other.Container.RegisterInstance(services);
            MonkeyRun.MakeRich(other);
        }

        WriteCode(game);
        NeedRestart = true;

        void WriteCode(RunningGame player)
        {
            // The path is asked for without naming a player, so that player's world has to be
            // current first. The call for `game` also makes its world current again after the
            // other game has run.
            player.World.MakeCurrent();
            File.WriteAllText(ServicesConnection.PathOf("sign-in.key")!, _signInCode);
        }
    }
}
