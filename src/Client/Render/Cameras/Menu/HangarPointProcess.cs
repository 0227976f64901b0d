using Menu.VehiclesManagement;
using QV.UI.Menu;

namespace Brakmoor.Client.Render.Cameras;

/// <summary>Works out where on its orbit round the observed slot the player wants the camera.</summary>
public sealed class HangarPointProcess(MenuCameraSettings settings, MenuCameraData data) : MenuCameraProcess(settings, data)
{
    private static readonly Vector2 DegreesPerDrag = new(0.35f, 0.25f);

    [Dependency] private readonly SignalBus _SignalBus = null!;

    private bool _ObservedSlotDataDirty = true;

    public override void Initialize()
    {
        _SignalBus.Subscribe<OnObservedSlotChangedSignal>(_ => OnObservedSlotChanged(), this);
        UpdateData();
    }

    // The hangar's service and its screen are loaded over several frames, and may come after the camera.
    public override void UpdateData()
    {
        var container = ContainerHolder.Container;
        if (container.ResolveOptional<IObservedSlot>() is not { } slot)
            return;

        if (_ObservedSlotDataDirty)
            StartAt(slot.ObservedSlotIndex, container.Require<HangarVehicleSettings>());

        var turn = (container.ResolveOptional<HangarScreenInput>()?.CurrentTouchDelta ?? Vector2.Zero) * DegreesPerDrag;
        Data.HangarPointHorAngle += turn.X;
        Data.HangarPointVertAngle =
            MathX.Clamp(Data.HangarPointVertAngle + turn.Y, Settings.HangarMinVertAngle, Settings.HangarMaxVertAngle);

        Data.ObservedVehicle = slot.ObservedVehicle;
        if (Data.HangarTarget is not { } target)
            return;

        Data.TargetHangarPointRotation = Quaternion.Euler(Data.HangarPointVertAngle, Data.HangarPointHorAngle, 0);
        var direction = Data.TargetHangarPointRotation.Rotate(Vector3.UnitZ);
        Data.TargetHangarPointPosition = target.PivotFor(direction) - direction * Settings.Distance;
    }

    public override void OnDestroy() => _SignalBus.UnSubscribeFromAll(this);

    private void OnObservedSlotChanged()
    {
        _ObservedSlotDataDirty = true;
        Data.HangarDampingCoeff = 0;
    }

    private void StartAt(int slotIndex, HangarVehicleSettings hangar)
    {
        _ObservedSlotDataDirty = false;
        var point = hangar.VehiclesSlotPoint[slotIndex];
        var view = point.DefaultViewDirection;
        Data.ObservedSlotIndex = slotIndex;
        Data.HangarSlotPoint = point;
        Data.HangarPointHorAngle = view.Heading();
        Data.HangarPointVertAngle = Vector3.Angle(view, view.Flat());
    }
}
