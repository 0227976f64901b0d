namespace GraphTool;

/// <summary>A directed graph whose nodes know their depth.</summary>
public sealed class GraphInfo
{
    public GraphNode? Root { get; set; }

    public Dictionary<string, GraphNode> Nodes { get; } = [];

    /// <summary>Throws for a graph without nodes.</summary>
    public int GetGraphDepth() => Nodes.Values.Max(node => node.Depth) + 1;
}

public sealed class GraphNode(string id)
{
    public string Id => id;

    public HashSet<GraphNode> Children { get; } = [];

    public HashSet<GraphNode> Parents { get; } = [];

    public int Depth { get; set; }
}
