using Brakmoor.Client.Battle;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The data of a vehicle's status marker. Health and heal cap are fractions of the maximum health.</summary>
public sealed class VehicleStatusMarkerData : MarkerData
{
    public byte VehicleByteId { get; set; }
    public string Nickname { get; set; } = "";
    public bool IsHostile { get; set; }
    public bool IsFocused { get; set; }

    /// <summary>The player is aiming at another vehicle.</summary>
    public bool IsBystander { get; set; }

    /// <summary>It has just hit the player.</summary>
    public bool IsAttacking { get; set; }

    /// <summary>Something solid is between it and the camera.</summary>
    public bool IsBehindCover { get; set; }

    public bool ReachableWithRockets { get; set; }
    public float HealthRaw { get; set; }
    public float HealthApproved { get; set; }
    public float HealCap { get; set; }
    public float MaxHealth { get; set; }
}

/// <summary>Gives a living vehicle in front of the camera its name and health bar, unless it is the player's own.</summary>
public sealed class VehicleStatusMarkerProvider(VehicleController vehicle)
    : QVMarkerProvider<VehicleStatusMarkerWidget, VehicleStatusMarkerData>, ISwitchElement
{
    /// <summary>Seconds for which a vehicle counts as attacking after its last hit.</summary>
    private const float AttackSeconds = 3;

    private const float SecondsBetweenLooks = .2f;

    [Dependency] private readonly MainCamera _MainCamera = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly PlayerExperienceService _PlayerExperienceService = null!;
    [Dependency] private readonly DeveloperService _DeveloperService = null!;

    private IFocusable? _focus;
    private bool _areRocketsInRange;
    private bool _isBehindCover;
    private double _attacksUntil, _nextLook;

    private bool IsHostile => vehicle.TeamIndex != _GameQueryService.AlliedTeamId;

    public void SetActive(bool active) => SceneObject.IsActive = active;

    protected override void OnCreated()
    {
        InjectOnce();
        Data.VehicleByteId = _GameQueryService.IdConverter.GetByteVehicleId(vehicle.Id);
        SetNickname();
        this.Listen<DebugCodeUpdateSignal>(_ => SetNickname());
        this.Listen<FocusTargetUpdated>(focus => _focus = focus.Target);
        this.Listen<FocusTargetInRocketsRange>(rockets => _areRocketsInRange = rockets.InRange);
        this.Listen<HealthRawChangedSignal>(OnHit);
    }

    protected override bool GetVisibility() =>
        vehicle.Alive
        && !(vehicle.IsInvisible && IsHostile)
        && !_GameQueryService.IsLocalPlayer(vehicle.OwnerUserId)
        && _MainCamera.IfAlive()?.Camera?.Transform is { } eye
        && CheckPositionInHemiplane(eye.Position, Transform.Position, eye.Forward);

    protected override void RefreshData(VehicleStatusMarkerData data)
    {
        base.RefreshData(data);
        data.IsHostile = IsHostile;
        data.IsAttacking = Clock.Now < _attacksUntil;
        data.IsBehindCover = IsBehindCover();
        data.IsFocused = _focus == vehicle;
        data.IsBystander = _focus != null && _focus != vehicle;
        data.ReachableWithRockets = data.IsFocused && _areRocketsInRange;
        data.HealthRaw = vehicle.NormalizedHealthRaw;
        data.HealthApproved = vehicle.NormalizedHealthApproved;
        data.HealCap = MathX.Clamp01(vehicle.HealCap / vehicle.MaxHealth);
        data.MaxHealth = vehicle.MaxHealth;
    }

    private void SetNickname()
    {
        bool isNamedAsBot = vehicle.OwnerUserId is { } owner && _GameQueryService.IsBot(owner)
            && (_PlayerExperienceService.BotsPrefix || _DeveloperService.ShowDebug);
        Data.Nickname = isNamedAsBot ? $"{vehicle.OwnerNickname} [bot]" : vehicle.OwnerNickname;
    }

    private bool IsBehindCover()
    {
        if (Clock.Now >= _nextLook && _MainCamera.IfAlive()?.Camera is { } lens)
        {
            _nextLook = Clock.Now + SecondsBetweenLooks;
            _isBehindCover = World.Physics.LineCast(lens.Transform.Position, vehicle.FocusPosition, Layers.Masks.DamageObstacle, out _);
        }

        return _isBehindCover;
    }

    private void OnHit(HealthRawChangedSignal hit)
    {
        if (hit.InstigatorVehicleId == vehicle.Id && hit.Target is VehicleController { IsLocalPlayerVehicle: true })
            _attacksUntil = Clock.Now + AttackSeconds;
    }
}
