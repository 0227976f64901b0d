using System.Reflection;
using Brakmoor.Client.Content;
using Brakmoor.Engine.Platform;
using GameServerProtocol;
using MorvelLib.SharedLogic;

namespace Brakmoor.Client.App;

/// <summary>
/// Sets the other cores to what the start will ask for. All of it is made once and kept, and whoever asks too early waits
/// for it, so the game is the same without: only slower to start.
/// </summary>
public static class Preparations
{
    public static void ForPoster() => Aside(() => _ = MoorAtDusk.Picture);

    /// <summary>Its letters, icons and code.</summary>
    public static void ForLoadingScreen() => Aside(RehearseLoadingScreen);

    public static void ForServices(World world, TimeProvider time) => Aside(() =>
    {
        if (world.Resources.Load<DefinitionsContainer>(DefinitionsContainer.Path) is { } loaded)
            RehearseRules(loaded.Defs, time);
    });

    /// <summary>On a first start this takes every core, so it waits for the first picture.</summary>
    public static void ForHangar(World world) => Aside(() => world.Resources.Create(HangarRoom.Path));

    /// <summary>While the player looks around the hangar: all vehicles, so that none holds up a fight as it arrives, and the map.</summary>
    public static void ForBattle(World world) => Aside(() =>
    {
        VehicleCatalogue.LoadMeshes();
        world.Resources.Create(LumberMillScenery.Path);

        // Baking leaves some 700 MB of garbage, and a game that allocates as little as this one would not soon collect it.
        if (Bakery.Shared.HasBaked)
            Garbage.GiveBack();
        RehearseFight();
    });

    /// <summary>Makes the formatters of what is sent in a fight, and compiles the game with its engine and physics.</summary>
    public static void RehearseFight()
    {
        RecordSerializer.Serialize(new RocketAttachedData());
        MessageCodec.Write(new SetProjectileStatus { ProjectileStatus = new() { Damage = [default] } });
        foreach (var kind in typeof(GameMessage).GetCustomAttributes<UnionAttribute>())
            RecordSerializer.Serialize(kind.Member, null);

        Type[] oneOfEachAssembly = [typeof(Jitter2.World), typeof(World), typeof(GameMessage), typeof(Game)];
        CodeWarmUp.Compile(oneOfEachAssembly.SelectMany(type => type.Assembly.GetTypes()));
    }

    /// <summary>A player who is thrown away leaves every module compiled, and the formatters of their records made.</summary>
    internal static void RehearseRules(Definitions definitions, TimeProvider time) =>
        _ = new SharedLogicCore(new DefaultStateFactory().MakeDefaultState(Guid.Empty), definitions, time).SerializedState;

    private static void RehearseLoadingScreen()
    {
        using var stage = new World();
        stage.Add(new Element { Components = [new Canvas()], Children = [new Wordmark(), new LoadingStatus()] });
        stage.Frame(Clock.Step);
    }

    private static void Aside(Action work) => new Thread(() => Attempt(work)) { IsBackground = true, Name = nameof(Preparations) }.Start();

    /// <summary>What fails here fails again where it is needed, and is dealt with there.</summary>
    private static void Attempt(Action work)
    {
        try
        {
            work();
        }
        catch (Exception exception)
        {
            EngineLog.Warning($"A preparation has failed: {exception.Message}");
        }
    }
}
