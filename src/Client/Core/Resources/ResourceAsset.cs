namespace Brakmoor.Client.Core;

/// <summary>A resource's path and name. They are joined without a separator, so the path normally ends with "/".</summary>
public sealed record ResourceAsset(string Path, string Name);
