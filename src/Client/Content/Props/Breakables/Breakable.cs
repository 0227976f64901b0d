using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A prop that bursts into chunks. It is driven through, unless it has health: then it is solid until it is shot away.</summary>
public abstract record Breakable : Prop
{
    /// <summary>0 for a prop that bursts on contact.</summary>
    public virtual float Health => 0;

    /// <summary>The fraction of its speed that a vehicle loses.</summary>
    public virtual float SpeedResistance => 0.2f;

    /// <summary>The name of the effect, which includes the sound.</summary>
    public virtual string Effect => BreakEffects.Wood;

    /// <summary>Returns the pieces that it is made of, each where it is in the intact prop. Keep them under ten.</summary>
    public abstract IEnumerable<MeshData> Chunks(int seed);

    /// <summary>Creates what belongs to the intact prop besides its mesh, such as a fire.</summary>
    public virtual IEnumerable<SceneObject> Attachments() => [];

    public override IEnumerable<SceneObject> Solids() => [];

    public sealed override void Build(MeshBuilder builder, int seed)
    {
        foreach (var chunk in Chunks(seed))
            builder.Append(chunk);
    }

    protected static MeshData Chunk(Action<MeshBuilder> build)
    {
        var builder = new MeshBuilder();
        build(builder);
        return builder.Mesh;
    }
}
