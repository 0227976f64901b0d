using Brakmoor.Client.Features;
using Brakmoor.Engine.Platform;
using Tools.GameSettings;

namespace Brakmoor.Client.Render;

/// <summary>
/// Turns the player's graphics level and frame-rate level into what the renderer does. The window keeps its size;
/// a level caps the height at which the world is drawn.
/// </summary>
public sealed class GraphicsService : ILoadableService, IUnloadableService
{
    private const float UsualDpi = 340;

    /// <summary>By graphics level.</summary>
    private static readonly (Quality Quality, float LodBias)[] Levels = [(Quality.Low, 0.5f), (Quality.Medium, 0.85f), (Quality.High, 1)];

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly SettingsService _SettingsService = null!;

    public event Action<bool>? OnConsumptionFlagChanged;

    /// <summary>The applied graphics level, 0 to 2. Setting an unknown level changes nothing.</summary>
    public static int Level
    {
        get => Applied.Level;
        set
        {
            if (value < 0 || value >= Levels.Length)
                return;

            Applied.Level = value;
            ContainerHolder.World.Stage.Quality = Levels[value].Quality;
            ContainerHolder.World.Stage.SupportsInstancing = InstancingSupported;
            Applied.Changed?.Invoke();
        }
    }

    public static bool BloomSupported => Applied.Level >= 2;
    public static bool InstancingSupported => Applied.Level >= 2;
    public static bool ShadowsBufferSupported => Applied.Level >= 2;
    public static bool TextureFogSupported => Applied.Level >= 1;
    public static bool PostProcessingSupported => Applied.Level >= 1;

    /// <summary>The size of the window, which no level changes.</summary>
    public static int OriginalScreenWidth => Application.ScreenSize.Width;

    public static int OriginalScreenHeight => Application.ScreenSize.Height;

    public static float OriginalScreenDPI => Application.Dpi > 0 ? Application.Dpi : UsualDpi;

    /// <summary>True above the lowest frame-rate level.</summary>
    public bool HighEnergyConsumption
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            OnConsumptionFlagChanged?.Invoke(value);
        }
    }

    private static AppliedLevel Applied => ContainerHolder.StateOf<AppliedLevel>();

    private static Application Application => ContainerHolder.World.Application;

    private GameSettingsState Settings => _SettingsService.Settings;

    /// <summary>Any GPU that can open the window handles the highest level; a software renderer does not.</summary>
    public static int GetDefaultGraphicsLevel() => Application.DrawsInSoftware ? 1 : 2;

    /// <summary>60 frames a second, or 30 if rendering runs on the CPU.</summary>
    public static int GetDefaultFrameRateLevel() => Application.DrawsInSoftware ? 0 : 1;

    /// <summary>Calls back whenever a level is applied, after the flags have changed, until the component is destroyed.</summary>
    public static void Follow(Component follower, Action onApplied)
    {
        var applied = Applied;
        applied.Changed += onApplied;
        follower.Destroying += () => applied.Changed -= onApplied;
    }

    public void Load()
    {
        ResetToAppliedSettings();
        OnFPSSettingsApplied();
        Settings.GraphicsLevel.OnSettingApplied += ResetToAppliedSettings;
        Settings.FPSLevel.OnSettingApplied += OnFPSSettingsApplied;
    }

    public void Unload()
    {
        Settings.GraphicsLevel.OnSettingApplied -= ResetToAppliedSettings;
        Settings.FPSLevel.OnSettingApplied -= OnFPSSettingsApplied;
    }

    public void ApplyGraphicSettings(int level) => Level = level;

    public void ResetToAppliedSettings() => ApplyGraphicSettings(Settings.GraphicsLevel.AppliedValue);

    /// <summary>Overrides the level's LOD bias until the level is applied again.</summary>
    public void SetLodBiasForce(float newLodBias)
    {
        var (quality, lodBias) = Levels[Applied.Level];
        _World.Stage.Quality = quality with { DetailReach = quality.DetailReach * newLodBias / lodBias };
    }

    private void OnFPSSettingsApplied()
    {
        int level = Settings.FPSLevel.AppliedValue;
        HighEnergyConsumption = level != 0;
        _World.Application.TargetFrameRate = level switch { 0 => 30, 1 => 60, _ => 0 };
    }

    private sealed class AppliedLevel
    {
        public int Level { get; set; } = Levels.Length - 1;
        public Action? Changed { get; set; }
    }
}
