using System.Runtime.CompilerServices;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// A look as GLSL constants, compiled into the lit shaders. A software renderer reloads each
/// uniform every few pixels, so as uniforms these values would take a tenth of its time.
/// </summary>
internal static class LookConstants
{
    private static readonly ConditionalWeakTable<Look, string> Written = [];

    /// <summary>Binds a lit shader, compiled with the look's constants and keywords.</summary>
    public static ShaderProgram? Use(this Shader shader, Look look, ShaderFeatures features = ShaderFeatures.None) =>
        shader.Use(features | look.Keywords, Written.GetValue(look, Write));

    private static string Write(Look look) => string.Concat(
        Constant("sunDirection", look.TowardsSun),
        Constant("sunTurn", ShadowMap.TurnTo(look)),
        Constant("sunColour", look.Sun),
        Constant("skyTop", look.Sky.Top),
        Constant("skyEdge", look.Sky.Edge),
        Constant("cloudCover", look.Sky.Clouds),
        Constant("treeline", look.Sky.Treeline),
        Constant("skyLight", look.Ambient.Evaluate(Vector3.UnitY)),
        Constant("groundLight", look.Ambient.Evaluate(-Vector3.UnitY)),
        Function("ambientLight", look.Ambient),
        Constant("rimLight", look.Rim),
        Constant("hazeColour", look.HazeColour),
        Constant("hazeThinning", look.HazeThinning),
        Constant("hazeSun", look.HazeSun),
        Constant("maxHaze", look.MaxHaze),
        Function("hazeByDirection", look.HazeByDirection),
        Constant("albedoTint", look.AlbedoTint),
        Constant("mudColour", look.Mud),
        Constant("snow", look.Snow),
        Constant("gravelDepth", look.Gravel),
        Constant("lampColour", look.Lamplight),
        Wind(look.WindWaves));

    // One component for each wave, so that a shader computes them all at once.
    private static string Wind(IReadOnlyList<WindWave> waves)
    {
        WindWave[] slots = [.. waves.Concat(Enumerable.Repeat(WindWave.Unused, WindWave.MaxCount)).Take(WindWave.MaxCount)];
        return string.Concat(
            Constant("windWaveCount", waves.Count),
            Slots("windAmplitude", wave => wave.Amplitude),
            Slots("windLength", wave => MathF.Max(wave.Length, 0.01f)),
            Slots("windSpeed", wave => wave.Speed),
            Slots("windSteepness", wave => wave.Steepness),
            Slots("windX", wave => wave.Direction.X),
            Slots("windZ", wave => wave.Direction.Z));

        string Slots(string name, Func<WindWave, float> value) => Line("vec4", name, [.. slots.Select(value)]);
    }

    // Terms that are zero are left out, so ambient light from two colours costs no more than a mix.
    private static string Function(string name, SphericalHarmonics harmonics)
    {
        string[] basis =
            ["1.0", "d.y", "d.z", "d.x", "(d.x * d.y)", "(d.y * d.z)", "(3.0 * d.z * d.z - 1.0)", "(d.x * d.z)", "(d.x * d.x - d.y * d.y)"];
        var terms = basis.Index()
            .Where(term => term.Index == 0 || harmonics[term.Index] != Vector3.Zero)
            .Select(term => $"{Literal(harmonics[term.Index])} * {term.Item}");
        return $"vec3 {name}(vec3 d) {{ return {string.Join(" + ", terms)}; }}\n";

        static string Literal(Vector3 value) => FormattableString.Invariant($"vec3({value.X}, {value.Y}, {value.Z})");
    }

    private static string Constant(string name, float value) => Line("float", name, value);

    private static string Constant(string name, Vector3 value) => Line("vec3", name, value.X, value.Y, value.Z);

    private static string Constant(string name, Vector4 value) => Line("vec4", name, value.X, value.Y, value.Z, value.W);

    // Column-major, for multiplying as vector * matrix.
    private static string Constant(string name, Matrix4x4 turn) =>
        Line("mat3", name, turn.M11, turn.M21, turn.M31, turn.M12, turn.M22, turn.M32, turn.M13, turn.M23, turn.M33);

    private static string Line(string type, string name, params float[] parts) =>
        $"const {type} {name} = {type}({string.Join(", ", parts.Select(part => FormattableString.Invariant($"{part}")))});\n";
}
