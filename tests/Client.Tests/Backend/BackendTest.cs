using CommonProtocol.Constants;
using MorvelLib.SaveSystem;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;
using MorvelLib.SharedLogicClient;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;
using S;

namespace Brakmoor.Client.Tests.Backend;

/// <summary>A test of the whole game with a backend, by default its own. It fails if it leaves an error in the log.</summary>
public abstract class BackendTest : IDisposable
{
    protected const string PromoCode = "MOORLAND";
    protected const long PromoGift = 5000;

    protected RunningGame Game { get; } = new() { Launch = new LaunchOptions() };

    protected UiDriver Player => new(Game.World);

    protected ISharedLogic Rules => Game.Get<ISharedLogic>();

    protected long Brass => Game.Get<ItemRoutingModule>().GetItemCount(ItemsConstants.CurrencySoft);

    public virtual void Dispose()
    {
        Game.Dispose();
        Assert.Empty(Game.Log.TakeErrors());
    }

    /// <param name="words">A text's key, or a part of what it says.</param>
    protected static bool Shows(RunningGame game, string words) => game.World.FindAll<Text>()
        .Any(text => text.IsRunning && text.Value.Contains(game.World.Screen.Language.Get(words), StringComparison.Ordinal));

    /// <summary>Runs until the words are on the screen, and then gives their window time to open.</summary>
    protected static void WaitFor(RunningGame game, string words, float seconds = 30) =>
        game.RunUntil(() => Shows(game, words), seconds).RunFor(1);

    protected virtual void Start() => Game.Start().RunTo(SceneType.Menu);

    /// <summary>Runs until the backend has accepted every command.</summary>
    protected void Sync()
    {
        Game.Step(2);
        Game.RunUntil(() => !Game.Get<IStorage>().IsHaveAnyCommands);
    }

    /// <summary>Gets brass in a way for which the backend takes the game's word.</summary>
    protected void Earn()
    {
        Game.World.MakeCurrent();
        Assert.True(SharedLogicCommand.InappsPurchaseModule.PurchaseProduct("softpack_1", null));
        Game.Step();
    }

    protected PromoCodeResponseCode Redeem(string code)
    {
        PromoCodeResponseCode? outcome = null;
        Game.Get<DeveloperService>().UsePromocode(code, response => outcome = response);
        Game.RunUntil(() => outcome != null);
        return outcome!.Value;
    }

    protected string PathOf(string file) => System.IO.Path.Combine(Game.DataFolder, file);
}
