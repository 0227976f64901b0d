using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// The places where scenery is not drawn: the tube from a lens to its <see cref="Camera.Subject"/>, what is behind its
/// <see cref="Camera.Cuts"/>, and its surroundings for materials with a <see cref="MaterialProperty.NearFade"/>; see clearing.glsl.
/// </summary>
internal static class Clearing
{
    /// <summary>Half the width of a small vehicle. With more, a wall that it drives along would get a hole.</summary>
    private const float SubjectRadius = 1.5f;

    /// <summary>At the lens. With more, a wall beside the lens would get a hole.</summary>
    private const float EyeRadius = 0.55f;

    private const float Margin = 1.2f;

    /// <summary>The meshes that come this close to the lens are cut (m).</summary>
    private const float CutReach = 26;

    /// <summary>Whether part of a mesh may have to be left out. All other meshes keep a shader without discard.</summary>
    public static bool Touches(in DrawItem item, in CameraView view)
    {
        if (!CanBeCleared(item) || view.Camera.Subject is not { } subject)
            return false;

        var middle = (view.Eye + subject) / 2;
        return Vector3.Distance(middle, item.Renderer.Bounds.ClosestPoint(middle)) < Vector3.Distance(middle, subject) + Margin
            || (view.Camera.Cuts.Any(cut => cut.Share < 1) && Cuts(item, view));
    }

    /// <summary>Whether a mesh ends at the camera's <see cref="Camera.Cuts"/>.</summary>
    public static bool Cuts(in DrawItem item, in CameraView view) =>
        (item.Group == DrawGroup.Foliage || CanBeCleared(item))
        && Vector3.Distance(view.Eye, item.Renderer.Bounds.ClosestPoint(view.Eye)) < CutReach;

    public static void GiveTo(ShaderProgram program, in CameraView view)
    {
        var cuts = view.Camera.Cuts;
        program.Set("cuts", [CutAt(0).Front.AsVector4(), CutAt(1).Front.AsVector4(), CutAt(2).Front.AsVector4()]);
        program.Set("cutShares", new Vector3(CutAt(0).Share, CutAt(1).Share, CutAt(2).Share));
        program.Set("subject", view.Camera.Subject ?? view.Eye);
        program.Set("clearingRadii", new Vector2(EyeRadius, SubjectRadius));

        Cut CutAt(int index) => index < cuts.Count ? cuts[^(index + 1)] : default;
    }

    private static bool CanBeCleared(in DrawItem item) => item.Group switch
    {
        DrawGroup.NearScenery or DrawGroup.FarScenery when item.Renderer.Shadow == Shadow.Still => true,
        DrawGroup.NearScenery or DrawGroup.FarScenery or DrawGroup.NearGround => item.Renderer.Material.Has(MaterialProperty.NearFade),
        _ => false,
    };
}
