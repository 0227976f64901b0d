using Brakmoor.Client.Battle.Vehicles;
using QV.Gameplay.Vehicle;

namespace QV.Gameplay.WorldWidget;

/// <summary>The ground arrow that shows where the local player steers. Its mesh is on a child object.</summary>
public sealed class MovementArrowWorldView : Component
{
    private const float ShortestShown = 0.01f;

    private VehicleMovementController? _VehicleMovementController;
    private MeshRenderer? _MeshRenderer;
    private Vector3 _CurrentInput;

    /// <summary>How fast it follows the stick, per second.</summary>
    public float InputDamping { get; init; } = 15;

    protected override void OnStart()
    {
        _VehicleMovementController = VehicleController.LocalPlayerVehicle?.MovementController;
        _MeshRenderer = SceneObject.GetBelow<MeshRenderer>(includeInactive: true);
    }

    protected override void OnUpdate()
    {
        if (_MeshRenderer == null)
            return;

        var input = _VehicleMovementController?.WorldInput ?? Vector3.Zero;
        _CurrentInput = Vector3.LerpClamped(_CurrentInput, input, InputDamping * Clock.Delta);
        float length = _CurrentInput.Length();
        _MeshRenderer.SceneObject.IsActive = length > ShortestShown;
        if (length <= ShortestShown)
            return;

        _MeshRenderer.OwnMaterial.Set(MaterialProperty.Transparency, length);
        Transform.LocalScale = new(1, 1, length);
        Transform.Rotation = Quaternion.LookRotation(_CurrentInput);
    }
}
