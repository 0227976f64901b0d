namespace Brakmoor.Client.Content;

/// <summary>Lifts and tips a whole track so that it lies as near as can be to where its wheels have gone.</summary>
/// <param name="wheels">Spread evenly before and behind the origin of the object above.</param>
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
