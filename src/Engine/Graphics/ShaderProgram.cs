using System.Text;
using Raylib_cs;

namespace Brakmoor.Engine.Graphics;

/// <summary>A linked vertex and fragment shader. Setting a uniform that they do not use does nothing.</summary>
internal sealed unsafe class ShaderProgram
{
    private const int VertexStage = 0x8B31, FragmentStage = 0x8B30;

    private readonly uint _id;
    private readonly Dictionary<string, int> _places = [];

    private ShaderProgram(uint id) => _id = id;

    /// <summary>Returns null if compiling or linking fails; <paramref name="complaint"/> then has the error, in one line.</summary>
    public static ShaderProgram? Compile(string vertexSource, string fragmentSource, out string complaint)
    {
        uint id = 0;
        string heard = "";
        RaylibLog.ListenDuring(() => id = Link(vertexSource, fragmentSource), warning => heard = warning);
        complaint = heard.Trim().ReplaceLineEndings("; ");
        return id == 0 ? null : new ShaderProgram(id);
    }

    public void Use() => Rlgl.EnableShader(_id);

    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int);

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);

    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);

    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);

    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);

    public void Set(string name, ReadOnlySpan<float> values)
    {
        fixed (float* first = values)
            Set(name, first, ShaderUniformDataType.Float, values.Length);
    }

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            Set(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    /// <summary>Shaders multiply row vectors by it (vector * matrix), as C# does.</summary>
    public void Set(string name, in Matrix4x4 value)
    {
        if (PlaceOf(name) is >= 0 and var place)
            Rlgl.SetUniformMatrix(place, value);
    }

    /// <summary>A texture that the program does not use is not uploaded.</summary>
    public void SetTexture(string name, int slot, Texture texture)
    {
        if (PlaceOf(name) < 0)
            return;

        // Uploading a texture unbinds whatever is in the active slot.
        Rlgl.ActiveTextureSlot(slot);
        Bind(name, slot, texture.Id);
    }

    public void SetDepth(string name, int slot, RenderTarget target)
    {
        Rlgl.ActiveTextureSlot(slot);
        Bind(name, slot, target.DepthId);
    }

    private void Bind(string name, int slot, uint texture)
    {
        Rlgl.EnableTexture(texture);
        Set(name, slot);
    }

    private void Set(string name, void* value, ShaderUniformDataType type, int count = 1)
    {
        if (PlaceOf(name) is >= 0 and var place)
            Rlgl.SetUniform(place, value, (int)type, count);
    }

    private int PlaceOf(string name)
    {
        if (_places.TryGetValue(name, out int place))
            return place;

        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0'))
            return _places[name] = Rlgl.GetLocationUniform(_id, (sbyte*)text);
    }

    // Stage by stage, because raylib's own loader quietly replaces one that does not compile.
    private static uint Link(string vertexSource, string fragmentSource)
    {
        uint vertex = CompileStage(vertexSource, VertexStage), fragment = CompileStage(fragmentSource, FragmentStage);
        return vertex == 0 || fragment == 0 ? 0 : Rlgl.LoadShaderProgram(vertex, fragment);
    }

    private static uint CompileStage(string source, int stage)
    {
        fixed (byte* text = Encoding.UTF8.GetBytes(source + '\0'))
            return Rlgl.CompileShader((sbyte*)text, stage);
    }
}
