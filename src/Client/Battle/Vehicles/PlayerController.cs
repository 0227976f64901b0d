namespace QV.Gameplay.Vehicle;

/// <summary>Stands on the vehicle that the local player drives, and on no other.</summary>
public sealed class PlayerController : Component
{
    /// <summary>None before the local player's vehicle is built and after it is destroyed.</summary>
    public static PlayerController? LocalPlayer => ContainerHolder.StateOf<Local>().Player.IfAlive();

    public string OwnerUserId { get; private set; } = "";
    public string OwnerNickname { get; private set; } = "";
    public VehicleController? VehicleController { get; private set; }

    public void Initialize(string ownerUserId, string ownerNickname)
    {
        OwnerUserId = ownerUserId;
        OwnerNickname = ownerNickname;
        VehicleController = SceneObject.Get<VehicleController>();
        ContainerHolder.StateOf<Local>().Player = this;
    }

    private sealed class Local
    {
        public PlayerController? Player { get; set; }
    }
}
