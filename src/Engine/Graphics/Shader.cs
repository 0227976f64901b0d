using System.Text;
using System.Text.RegularExpressions;

namespace Brakmoor.Engine.Graphics;

/// <summary>What a shader is compiled with. In GLSL each is defined as 0 or 1, SoftShadows as SOFT_SHADOWS.</summary>
[Flags]
public enum ShaderFeatures
{
    None = 0,
    Wear = 1 << 0,
    Shine = 1 << 1,
    SoftShadows = 1 << 2,
    MovingShadows = 1 << 3,
    Lamps = 1 << 4,
    MirrorFloor = 1 << 5,
    Pool = 1 << 6,
    Instanced = 1 << 7,
    Fading = 1 << 8,
    Burnt = 1 << 9,
    Graded = 1 << 10,
    VignetteOn = 1 << 11,
    Portrait = 1 << 12,
    AberrationOn = 1 << 13,
    Clearing = 1 << 14,
    TextureFogEnabled = 1 << 15,
    WindSupported = 1 << 16,
    Variation = 1 << 17,
    ShieldWave = 1 << 18,
}

/// <summary>A pair of embedded GLSL files, compiled on first use for each combination of features and constants.</summary>
internal sealed partial class Shader(string vertexFile, string fragmentFile)
{
    private readonly Dictionary<(ShaderFeatures Features, string Constants), ShaderProgram?> _programs = [];
    private bool _hasFailed;

    /// <summary>Returns a file's text by name, or null if it is missing.</summary>
    public static Func<string, string?> Files { get; set; } = ReadEmbedded;

    /// <summary>Binds the program. A broken one is logged once and returns null, and callers skip what needs it.</summary>
    /// <param name="constants">GLSL lines to prepend to both files.</param>
    public ShaderProgram? Use(ShaderFeatures features = ShaderFeatures.None, string constants = "")
    {
        if (!_programs.TryGetValue((features, constants), out var program))
            _programs[(features, constants)] = program = Compile(features, constants);
        program?.Use();
        return program;
    }

    private ShaderProgram? Compile(ShaderFeatures features, string constants)
    {
        var head = new StringBuilder("#version 330 core\n#extension GL_ARB_texture_gather : enable\n");
        foreach (var feature in Enum.GetValues<ShaderFeatures>().Skip(1))
        {
            string name = WordStart().Replace(feature.ToString(), "_").ToUpperInvariant();
            head.Append($"#define {name} {(features.HasFlag(feature) ? 1 : 0)}\n");
        }

        head.Append(constants);
        var program = ShaderProgram.Compile(head + Read(vertexFile), head + Read(fragmentFile), out string complaint);
        if (program == null && !_hasFailed)
            EngineLog.Error($"The shader of {vertexFile} and {fragmentFile} is broken: {complaint}");
        _hasFailed |= program == null;
        return program;
    }

    private static string Read(string file) =>
        Files(file) is { } text ? Include().Replace(text, line => Read(line.Groups[1].Value)) : $"#error {file} is missing\n";

    private static string? ReadEmbedded(string file)
    {
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream("Shaders/" + file);
        return stream == null ? null : new StreamReader(stream).ReadToEnd();
    }

    [GeneratedRegex("#include \"(.+)\"")]
    private static partial Regex Include();

    [GeneratedRegex("(?<=[a-z])(?=[A-Z])")]
    private static partial Regex WordStart();
}
