using Brakmoor.Client.Battle.Vehicles;
using QV.Gameplay.WorldWidget;

namespace QV.Gameplay.Vehicle;

/// <summary>The visual parts of a vehicle. Its renderer lists are built on first use and cached.</summary>
public sealed class VehicleView : Component
{
    public ChassisView ChassisView { get; private set; } = null!;
    public PlatformView PlatformView { get; private set; } = null!;
    public SuspensionView SuspensionView { get; private set; } = null!;

    /// <summary>Only the local player's vehicle has one.</summary>
    public MovementArrowWorldView? ArrowView { get; set; }

    public List<WheelVFXView> WheelsVFXViews { get; } = [];

    public RenderersContainer? ChassisRenderersContainer { get; set; }
    public RenderersContainer? PlatformRenderersContainer { get; set; }
    public RenderersContainer? SuspensionRenderersContainer { get; set; }
    public RenderersContainer? TowerRenderersContainer { get; set; }
    public RenderersContainer? ShadowRenderersContainer { get; set; }
    public IReadOnlyList<RenderersContainer> WeaponsRenderersContainer { get; set; } = [];

    public IReadOnlyList<Renderer> VehicleRenderers =>
        field ??= RenderersOf([ChassisRenderersContainer, PlatformRenderersContainer, SuspensionRenderersContainer]);

    public IReadOnlyList<Renderer> TowerAndWeaponRenderers =>
        field ??= RenderersOf([TowerRenderersContainer, .. WeaponsRenderersContainer]);

    /// <summary>All but the shadow.</summary>
    public IReadOnlyList<Renderer> AllRenderers => field ??= [.. VehicleRenderers, .. TowerAndWeaponRenderers];

    public void Initialize(ChassisView chassisView, PlatformView platformView, SuspensionView suspensionView)
    {
        ChassisView = chassisView;
        PlatformView = platformView;
        SuspensionView = suspensionView;
    }

    private static Renderer[] RenderersOf(RenderersContainer?[] containers) =>
        [.. containers.SelectMany(container => container?.Renderers ?? [])];
}
