using Brakmoor.Client.Battle.Vehicles;

namespace Brakmoor.Client.Content;

/// <summary>Lifts and tilts a whole track to fit the positions of its wheels.</summary>
/// <param name="wheels">Spread evenly in front of and behind the parent's origin.</param>
internal sealed class TrackBogie(TankWheelView[] wheels) : Component
{
    protected override void OnLateUpdate()
    {
        float lift = 0, moment = 0, spread = 0;
        foreach (var wheel in wheels)
        {
            var place = wheel.AxisRoot.LocalPosition;
            float travel = place.Y - Frame.AxleHeight;
            lift += travel / wheels.Length;
            moment += travel * place.Z;
            spread += place.Z * place.Z;
        }

        Transform.LocalPosition = new Vector3(0, lift, 0);
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.Atan2(moment, spread));
    }
}
