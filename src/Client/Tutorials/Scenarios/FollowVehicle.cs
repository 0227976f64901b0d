using Brakmoor.Client.Tutorials;

namespace QV.Common.Scenario;

/// <summary>Keeps its object on the vehicle of a spawn point, for cameras and effects. Without that vehicle it stays where it is.</summary>
public sealed class FollowVehicle(byte team, byte index) : Component
{
    public Transform? Target { get => field.IfAlive(); private set; }

    protected override void OnEnabled()
    {
        var controller = ContainerHolder.Container.ResolveOptional<TutorialController>() as GameTutorialController;
        Target = controller?.GetVehicleByTeamAndIndex(team, index)?.Transform;
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (Target is { } target)
            Transform.Position = target.Position;
    }
}
