using Brakmoor.Client.Render.Cameras;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>A strategy for choosing a vehicle's target, and its measurements of that target. Angles are in degrees.</summary>
public abstract class FocusProcessor
{
    public FocusController FocusController { get; private set; } = null!;
    public IFocusable? FocusTarget { get; protected set; }
    public float FocusTargetDist { get; protected set; }
    public bool FocusTargetReachable { get; protected set; }
    public bool FocusTargetVisible { get; protected set; }

    /// <summary>The point of the target that is in sight or, if none is, the first that was tried.</summary>
    public Vector3? FocusTargetVisiblePoint { get; protected set; }

    public float FocusTargetSignedHorAngle { get; protected set; }
    public float FocusTargetVertAngle { get; protected set; }
    public bool WeaponsCanBeDirected { get; protected set; }

    /// <summary>Whether the aim is close enough for the weapons to turn to the target itself.</summary>
    public bool AimIsValid { get; protected set; }

    protected VehicleController Owner => FocusController.Owner;

    public virtual void Initialize(FocusController focusController)
    {
        FocusController = focusController;
        ContainerHolder.Inject(this);
    }

    public abstract IFocusable? RefreshFocusTarget(List<IFocusable> focusedObjects);

    protected void ResetFocus()
    {
        FocusTarget = null;
        FocusTargetVisiblePoint = null;
        FocusTargetDist = FocusTargetSignedHorAngle = FocusTargetVertAngle = 0;
        FocusTargetReachable = FocusTargetVisible = WeaponsCanBeDirected = AimIsValid = false;
    }

    /// <summary>Sets the target and measures its distance.</summary>
    protected void FocusOn(IFocusable target)
    {
        FocusTarget = target;
        FocusTargetReachable = FocusController.CheckReachability(target, out float distance);
        FocusTargetDist = distance;
    }
}
