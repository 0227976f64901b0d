using System.Reflection;
using Brakmoor.Client.Content;
using Brakmoor.Engine.Platform;
using GameServerProtocol;
using MorvelLib.MatchmakerShared;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogicBase;
using QV.Gameplay.Weapons;
using S;
using SkiaSharp;
using Tarvex.Matchmaking;

namespace Brakmoor.Client.App;

/// <summary>
/// Precomputes on other cores what start-up will need. Everything is built once and cached, and an early caller waits
/// for it, so this affects only the start-up time.
/// </summary>
public static class BackgroundWarmUp
{
    /// <summary>Before its first text, Skia reads all fonts of the system. Here that takes place while the window opens.</summary>
    public static void ForFonts() => Aside(() => _ = SKFontManager.Default);

    public static void ForPoster() => Aside(() => _ = MoorAtDusk.Picture);

    /// <summary>Warms up the loading screen's glyphs, icons and code.</summary>
    public static void ForLoadingScreen() => Aside(RehearseLoadingScreen);

    /// <summary>Builds the formatters of the login and of the first batch, which the game and its own services share.</summary>
    public static void ForRequests() => Aside(() =>
    {
        // Writing a record also builds the formatters of its members.
        foreach (object record in (object[])[new Request(), new DataCollection(), new Response(), new UserProfile(), new CommandBatch()])
            RecordSerializer.Serialize(record.GetType(), record);
    });

    public static void ForServices(World world, TimeProvider time) => Aside(() =>
    {
        if (world.Resources.Load<DefinitionsContainer>(DefinitionsContainer.Path) is { } loaded)
            RehearseRules(loaded.Defs, time);
    });

    /// <summary>On a first start this takes every core, so it is called after the first frame.</summary>
    public static void ForHangar(World world) => Aside(() => world.Resources.Create(HangarRoom.Path));

    /// <summary>Takes the place of <see cref="ForHangar"/> and <see cref="ForBattle"/> for a new player.</summary>
    public static void ForFirstBattle()
    {
        Aside(() => new FirstBattleScenery().Prepare());
        Aside(RehearseFight);
    }

    /// <summary>Loads all vehicles while the player is in the hangar, so that none stalls a fight when it spawns.</summary>
    public static void ForBattle() => Aside(() =>
    {
        Cores.UseSparingly(VehicleCatalogue.LoadMeshes);
        RehearseFight();
    });

    /// <summary>Bakes the scenery of maps that have no file yet, one after another, until it is cancelled.</summary>
    public static void ForMaps(IReadOnlyList<MapScenery> maps, CancellationToken cancellation) => Aside(() =>
    {
        // The first battle needs the vehicles whichever map it is on.
        Cores.UseSparingly(VehicleCatalogue.LoadMeshes);
        foreach (var map in maps.TakeWhile(_ => !cancellation.IsCancellationRequested))
            Cores.UseSparingly(map.Prepare);
    });

    /// <summary>Builds the formatters of battle messages, and JIT-compiles the game, the engine and the physics.</summary>
    public static void RehearseFight()
    {
        byte[] offer = new ServerHostMatch<QVMatchmakerRequest, MatchmakerMatch> { Match = new(0, 1) }.Serialize();
        offer.Deserialize<MatchmakerMessage>(offer.Length);
        RecordSerializer.Serialize(new RocketAttachedData());
        MessageCodec.Write(new SetProjectileStatus { ProjectileStatus = new() { Damage = [default] } });
        foreach (var kind in typeof(GameMessage).GetCustomAttributes<UnionAttribute>())
            RecordSerializer.Serialize(kind.Member, null);

        Type[] oneOfEachAssembly = [typeof(Jitter2.World), typeof(World), typeof(GameMessage), typeof(Game)];
        CodeWarmUp.Compile(oneOfEachAssembly.SelectMany(type => type.Assembly.GetTypes()));
    }

    /// <summary>Creates a throwaway player, which compiles every module and builds the formatters of their records.</summary>
    internal static void RehearseRules(Definitions definitions, TimeProvider time) =>
        _ = new SharedLogicCore(new DefaultStateFactory().MakeDefaultState(Guid.Empty), definitions, time).SerializedState;

    private static void RehearseLoadingScreen()
    {
        using var stage = new World();
        stage.Add(new Element { Components = [new Canvas()], Children = [new Wordmark(), new LoadingStatus()] });
        stage.Frame(Clock.Step);
    }

    private static void Aside(Action work) => new Thread(() => Attempt(work)) { IsBackground = true, Name = nameof(BackgroundWarmUp) }.Start();

    /// <summary>Failures are only logged: they recur where the result is needed, and are handled there.</summary>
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
