namespace Brakmoor.Client.Render;

public enum GraphicsLevelRule
{
    None = 0,
    GreaterOrEqual = 1,
    LessOrEqual = 2,
    Equal = 3,
}

/// <summary>An object that is active only at some graphics levels. A direct child of a <see cref="GraphicsLevelSelector"/>.</summary>
public sealed class GraphicsLevelRoot : Component
{
    public int Level { get; init; }

    public GraphicsLevelRule Rule { get; init; } = GraphicsLevelRule.GreaterOrEqual;

    public void RefreshLevel(int level) => SceneObject.IsActive = CheckRule(level);

    public bool CheckRule(int level) => Rule switch
    {
        GraphicsLevelRule.GreaterOrEqual => level >= Level,
        GraphicsLevelRule.LessOrEqual => level <= Level,
        GraphicsLevelRule.Equal => level == Level,
        _ => false,
    };
}
