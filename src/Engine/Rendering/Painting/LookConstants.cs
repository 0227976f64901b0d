using System.Runtime.CompilerServices;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// A look as GLSL constants, compiled into the lighting and grading shaders. A software renderer reloads each
/// uniform every few pixels, so as uniforms these values would take a tenth of its time.
/// </summary>
internal static class LookConstants
{
    private static readonly ConditionalWeakTable<Look, string> Written = [];

    public static string Of(Look look) => Written.GetValue(look, Write);

    private static string Write(Look look) => string.Concat(
        Constant("sunDirection", look.TowardsSun),
        Constant("sunTurn", ShadowMap.TurnTo(look.TowardsSun)),
        Constant("sunColour", look.Sun),
        Constant("skyTop", look.SkyTop),
        Constant("skyEdge", look.SkyEdge),
        Constant("skyLight", look.Shade ?? look.SkyEdge * 0.72f + look.SkyTop * 0.18f),
        Constant("cloudCover", look.Clouds),
        Constant("groundLight", look.Ground),
        Constant("treeline", look.Treeline),
        Constant("rimLight", look.Rim),
        Constant("hazeColour", look.HazeColour),
        Constant("hazeThinning", look.HazeThinning),
        Constant("hazeSun", look.HazeSun),
        Constant("mudColour", look.Mud),
        Constant("snow", look.Snow),
        Constant("gravelDepth", look.Gravel),
        Constant("lampColour", look.Lamplight),
        Constant("exposure", look.Exposure),
        Constant("contrast", look.Contrast),
        Constant("shadowTint", look.ShadowTint),
        Constant("lightTint", look.LightTint),
        Constant("vignette", look.Vignette));

    private static string Constant(string name, float value) => Line("float", name, value);

    private static string Constant(string name, Vector3 value) => Line("vec3", name, value.X, value.Y, value.Z);

    private static string Constant(string name, Vector4 value) => Line("vec4", name, value.X, value.Y, value.Z, value.W);

    // Column-major, for multiplying as vector * matrix.
    private static string Constant(string name, Matrix4x4 turn) =>
        Line("mat3", name, turn.M11, turn.M21, turn.M31, turn.M12, turn.M22, turn.M32, turn.M13, turn.M23, turn.M33);

    private static string Line(string type, string name, params float[] parts) =>
        $"const {type} {name} = {type}({string.Join(", ", parts.Select(part => FormattableString.Invariant($"{part}")))});\n";
}
