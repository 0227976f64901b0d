namespace Brakmoor.Client.Core;

/// <summary>The address of a resource in two parts. Nothing is put between them, so the path normally ends with "/".</summary>
public sealed record ResourceAsset(string Path, string Name);
