using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Ui.Battle;

namespace QV.Gameplay.Vehicle;

/// <summary>Added only to the local player's vehicle.</summary>
public sealed class PlayerController : Component
{
    private GameInput? _GameInput;
    private PlayerAimProcessor? _AimProcessor;

    /// <summary>Null before the local player's vehicle is built and after it is destroyed.</summary>
    public static PlayerController? LocalPlayer => ContainerHolder.StateOf<Local>().Player.IfAlive();

    public string OwnerUserId { get; private set; } = "";
    public string OwnerNickname { get; private set; } = "";
    public VehicleController? VehicleController { get; private set; }

    public void Initialize(string ownerUserId, string ownerNickname)
    {
        OwnerUserId = ownerUserId;
        OwnerNickname = ownerNickname;
        VehicleController = SceneObject.Require<VehicleController>();
        ContainerHolder.StateOf<Local>().Player = this;
        _GameInput = ContainerHolder.Container.ResolveOptional<GameInput>();
        if (VehicleController.FocusController is { } focus)
            _AimProcessor = new PlayerAimProcessor(focus);
    }

    protected override void OnUpdate()
    {
        if (VehicleController != null)
            _GameInput?.ActiveMovementJoystick?.ProcessMovementInput(VehicleController);
        _AimProcessor?.Process();
    }

    protected override void OnDestroyed() => _AimProcessor?.Dispose();

    private sealed class Local
    {
        public PlayerController? Player { get; set; }
    }
}
