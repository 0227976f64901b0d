/*
 * Builds the scene that the bot tests share. The constructor first fills the world with
 * navigation, map bounds and two control points and registers the configurations, and only then
 * loads the checkpoint and AI services. A derived class chooses the controller type that goes into
 * the AI settings. Its tests then enter vehicles, read a bot's blackboard through Mind and wait
 * for behaviour with AssertSoon.
 */
using Brakmoor.Client.Battle.Bots;
using Brakmoor.Engine.Navigation;
using Gameplay.AI.Tasks.Data;
using GameServerProtocol.Sources.Data.Configs;

namespace Brakmoor.Client.Tests.Battle.Bots;

/// <summary>A battle on an empty field with two control points, with bot AI running. Human players do not move.</summary>
public abstract class BotTest : FieldTest
{
    protected static readonly Vector3 NearPoint = new(0, 0, 30), FarPoint = new(-90, 0, -60);

    /// <summary>
    /// Static, so the first constructor bakes the mesh and later ones reuse it, whatever colliders
    /// their own worlds hold.
    /// </summary>
    private static NavMesh? _emptyField;

    protected BotTest(Type controller)
    {
        var coarsely = new BakeSettings { Half = 120, Cell = 2 };
        World.Add(new NavigationSurface(_emptyField ??= NavMeshBake.Run(new ColliderGround(World.Physics), coarsely, [Vector3.Zero])));
        World.Add(new MapBounds { GameBoundsSize = 100 });
        World.Add(new CheckpointsSettings { CheckpointRadius = 9, Datas = [AddPoint("A", NearPoint), AddPoint("B", FarPoint)] });
        Container.RegisterInstance(new CheckpointsConfig { CheckpointsCapturePointsAmountMax = 100 });
        Container.RegisterInstance(new AIService.Settings(controller));
        Points = Load<CheckpointsService>();
        Load<AIService>();
    }

    protected CheckpointsService Points { get; }

    protected static T Mind<T>(VehicleController bot) where T : BlackboardData, new() =>
        bot.SceneObject.Require<VehicleAIController>().BehaviourTree.Blackboard.Get<T>();

    protected static float Distance(VehicleController vehicle, Vector3 place) => (vehicle.CenterPosition - place).Flat().Length();

    protected void AssertSoon(Func<bool> condition, float seconds)
    {
        // The condition is checked before the first step, so one that already holds passes without
        // moving the clock.
        for (double end = World.Clock.Now + seconds; !condition(); Step())
            Assert.True(World.Clock.Now < end, $"It did not happen within {seconds} s.");
    }

    private CheckpointSettingsData AddPoint(string name, Vector3 place)
    {
        var view = World.Add(new ControlPointView());
        view.Transform.Position = place;
        return new CheckpointSettingsData(name, view.Transform);
    }
}
