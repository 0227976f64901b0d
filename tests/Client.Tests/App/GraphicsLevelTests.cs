/*
 * Checks that the graphics settings reach the stage, the frame rate and the scenery. The
 * constructor loads the settings before the graphics service, and the tests then only set values:
 * the service and the selector react to them without a further call.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Render;
using Tools.GameSettings;

namespace Brakmoor.Client.Tests.App;

public sealed class GraphicsLevelTests : GameTest
{
    private readonly GameSettingsState _settings;
    private readonly GraphicsService _graphics;

    public GraphicsLevelTests()
    {
        _settings = Load<SettingsService>().Settings;
        _graphics = Load<GraphicsService>();
    }

    [Fact]
    public void The_picture_follows_the_level_but_not_an_unknown_one_and_forced_detail_can_be_undone()
    {
        _settings.GraphicsLevel.SetValue(1);
        _settings.GraphicsLevel.SetValue(7);
        // Level 7 does not exist, so the picture keeps what level 1 has given it.
        Assert.Same(Quality.Medium, World.Stage.Quality);

        _settings.GraphicsLevel.SetValue(0);
        _graphics.SetLodBiasForce(2);
        // A forced bias of 2 makes the reach of the low level four times as long.
        Assert.Equal(Quality.Low.DetailReach * 4, World.Stage.Quality.DetailReach);

        _graphics.ResetToAppliedSettings();
        // Same asks for the preset itself, so a copy with the old reach restored would not do.
        Assert.Same(Quality.Low, World.Stage.Quality);
    }

    [Fact]
    public void The_energy_warning_is_raised_only_when_it_changes()
    {
        List<bool> warnings = [];
        List<int> rates = [];
        _graphics.OnConsumptionFlagChanged += warnings.Add;

        foreach (int level in new[] { 0, 1, 2, 0 })
        {
            _settings.FPSLevel.SetValue(level);
            rates.Add(World.Application.TargetFrameRate);
        }

        Assert.Equal([30, 60, 0, 30], rates);
        // Four levels are set but only three notices come, and each differs from the one before
        // it.
        Assert.Equal([false, true, false], warnings);
    }

    /// <summary>
    /// Each sign stands for one graphics level, 0 to 2, while the scenery's own level is 1. "-++"
    /// thus means hidden at 0 and shown at 1 and 2.
    /// </summary>
    [Theory]
    [InlineData(GraphicsLevelRule.GreaterOrEqual, "-++")]
    [InlineData(GraphicsLevelRule.LessOrEqual, "++-")]
    [InlineData(GraphicsLevelRule.Equal, "-+-")]
    [InlineData(GraphicsLevelRule.None, "---")]
    public void Scenery_is_shown_at_the_graphics_levels_that_its_rule_allows(GraphicsLevelRule rule, string shownByLevel)
    {
        var scenery = new GraphicsLevelRoot { Level = 1, Rule = rule };
        World.Add(new SceneObject { Components = [new GraphicsLevelSelector()], Children = [scenery] });

        // The query is lazy: the levels are set one by one only when Concat reads it, and each
        // sign is taken right after its level.
        var shown = Enumerable.Range(0, 3).Select(level =>
        {
            _settings.GraphicsLevel.SetValue(level);
            return scenery.SceneObject.IsActive ? '+' : '-';
        });

        Assert.Equal(shownByLevel, string.Concat(shown));
    }
}
