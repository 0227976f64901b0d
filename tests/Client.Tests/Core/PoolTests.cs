/*
 * Follows pooled components through Pop, Push and the end of their pool, for the pool service, the
 * cache pool and the pool container. The constructor adds a template and registers one pool for
 * it, which the service tests share. An item pushed to the service is parked only when the frame
 * ends, so these tests call Step between a push and the check of its result.
 */
using Brakmoor.Client.Toolbox;

namespace Brakmoor.Client.Tests.Core;

public sealed class PoolTests : GameTest
{
    private const string Key = "Spark";
    private const string SparkPath = "Effects/Spark";

    private readonly ResourcePoolProviderService _pools;

    public PoolTests()
    {
        World.Resources.AddTemplate(SparkPath, () => new Spark());
        _pools = Load<ResourcePoolProviderService>();
        _pools.RegisterPool<Spark>(Key, SparkPath);
    }

    /// <summary>
    /// Parked items are inactive, so they must be included for leaked or surplus instances to show
    /// up.
    /// </summary>
    private List<Spark> AllSparks => [.. World.Roots.SelectMany(root => root.AllBelow<Spark>(includeInactive: true))];

    [Fact]
    public void Instances_are_reused_through_scene_changes_and_go_with_their_pool()
    {
        for (int battle = 0; battle < 3; battle++)
        {
            var hud = World.Add(new SceneObject("Hud"));
            // ToList takes the five items once; a lazy query would pop new ones at each
            // enumeration.
            var sparks = Enumerable.Range(0, 5).Select(_ => hud.AddChild(_pools.Pop<Spark>(Key))).ToList();
            sparks.ForEach(spark => _pools.Push(Key, spark));
            Step();
            ChangeScene();
            // AllSparks must equal this round's five, so an instance made anew in a later round,
            // or lost with its scene, fails here.
            Assert.Equal(sparks.ToHashSet(), [.. AllSparks]);
        }

        new UnregisterResourcePoolTask<Spark>(Key).RunTask(() => Step(), null);

        Assert.Empty(AllSparks);
    }

    [Fact]
    public void An_item_stays_in_sight_and_out_of_the_pool_until_the_frame_is_drawn()
    {
        var spark = _pools.Pop<Spark>(Key);

        _pools.Push(Key, spark);
        Assert.True(spark.IsRunning);
        // The pushed item is still waiting for the end of the frame, so Pop must give another one.
        Assert.NotSame(spark, _pools.Pop<Spark>(Key));
        Step();

        Assert.False(spark.IsRunning);
        Assert.Same(spark, _pools.Pop<Spark>(Key));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_item_whose_pool_is_gone_by_the_end_of_the_frame_is_destroyed(bool isWholeServiceUnloaded)
    {
        // The item is still on its way back when its pool goes, so no stash holds it and the end
        // of the frame has to deal with it.
        _pools.Push(Key, _pools.Pop<Spark>(Key));

        if (isWholeServiceUnloaded)
            _pools.Unload();
        else
            _pools.UnregisterPool<Spark>(Key);
        Step();

        Assert.Empty(AllSparks);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void An_item_that_died_on_its_way_or_in_the_stash_is_not_handed_out(int framesBeforeItDies)
    {
        var spark = _pools.Pop<Spark>(Key);
        _pools.Push(Key, spark);

        // With 0 frames the item dies while it waits to be parked, with 1 when it already lies in
        // the stash.
        Step(framesBeforeItDies);
        spark.SceneObject.DestroyNow();
        Step();

        Assert.True(_pools.Pop<Spark>(Key).IsAlive());
    }

    [Fact]
    public void Duplicate_keys_missing_paths_and_wrong_types_of_pools_are_errors()
    {
        Assert.Throws<InvalidOperationException>(() => _pools.RegisterPool<Spark>(Key, SparkPath));
        Assert.Throws<InvalidOperationException>(() => _pools.RegisterPool<Spark>("Smoke", "Effects/Smoke"));
        Assert.Throws<InvalidOperationException>(() => _pools.Pop<PoolHost>(Key));
    }

    [Fact]
    public void A_cache_pool_prewarms_parks_and_clears()
    {
        var pool = World.Add(new ResourceCachePool());
        pool.Initialize(new OneEntryCache(World.Resources.Load<Spark>(SparkPath)!), prewarmSize: 2);

        var spark = World.Add(pool.Pop<Spark>(Key)!);
        Assert.Equal([spark], World.FindAll<Spark>());
        // Of the two prewarmed items one is in use and one is parked; a third would mean that Pop
        // ignored the stock.
        Assert.Equal(2, AllSparks.Count);

        pool.Push(spark, Key);
        // This pool parks the item within Push, with no Step in between, unlike the service.
        Assert.Equal(("SparkPoolHost", false), (spark.SceneObject.Parent?.Name, spark.IsRunning));

        pool.ClearPools();
        Step();
        Assert.Empty(AllSparks);
        Assert.Null(pool.Pop<PoolHost>(Key));
        Assert.Equal(["Invalid cast to PoolHost"], TakeErrors());
    }

    [Fact]
    public void A_pool_container_finds_a_pool_by_its_template()
    {
        var pools = Load<SceneObjectPoolContainer>();
        string id = pools.RegisterType<Spark>(SparkPath, prewarmSize: 1);

        // Registering the same template again returns the same id and prewarms nothing more, as
        // the single Spark below shows.
        Assert.Equal(id, pools.RegisterType<Spark>(SparkPath, prewarmSize: 1));
        Assert.Same(Assert.Single(AllSparks), pools.Pop<Spark>(id));
    }

    private sealed class Spark : Component;

    private sealed class OneEntryCache(Spark template) : IResourceCacheProvider
    {
        public bool Loaded => true;

        public void Load() { }

        public void Unload() { }

        public IEnumerable<object> GetLoadedKeys() => [Key];

        public IEnumerable<object> GetLoadedObjects() => [template];
    }
}
