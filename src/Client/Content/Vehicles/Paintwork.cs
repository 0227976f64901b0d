using Brakmoor.Client.Ui.Kit;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Content;

/// <summary>
/// Paints a vehicle part: in the chassis's livery when it is mounted, otherwise in its own.
/// </summary>
public sealed class Paintwork(Livery livery) : Component
{
    private Livery _livery = livery;
    private Colour _teamLight = Hue.OwnTeam;

    /// <summary>Makes the strips and lenses of a whole vehicle glow in the allied or the enemy colour.</summary>
    public static void ShowTeam(SceneObject vehicle, bool isOwnTeam)
    {
        foreach (var part in vehicle.AllBelow<Paintwork>(includeInactive: true))
        {
            part._teamLight = isOwnTeam ? Hue.OwnTeam : Hue.OtherTeam;
            part.Paint();
        }
    }

    /// <summary>The last step of a part's template: gives all its meshes one material and the same detail distances.</summary>
    internal static SceneObject Finish(SceneObject part, Livery livery)
    {
        var material = new Material();
        foreach (var renderer in part.AllBelow<MeshRenderer>())
        {
            renderer.Material = material;
            renderer.DetailDistances = VehicleMeshes.DetailDistances;
        }
        RenderersContainer.AddTo(part).AddComponent(new Paintwork(livery)).Paint();
        return part;
    }

    protected override void OnCreated()
    {
        if (SceneObject.GetAbove<ModelRoot>()?.SceneObject.GetBelow<ChassisView>()?.SceneObject.Get<Paintwork>() is not { } chassis)
            return;

        _livery = chassis._livery;
        _teamLight = chassis._teamLight;
        Paint();
    }

    private void Paint()
    {
        foreach (var renderer in SceneObject.Get<RenderersContainer>()?.Renderers ?? [])
        {
            renderer.Material
                .Set(MaterialProperty.MainPaint, new Colour(_livery.Main))
                .Set(MaterialProperty.TrimPaint, new Colour(_livery.Trim))
                .Set(MaterialProperty.AccentPaint, _teamLight);
        }
    }
}
