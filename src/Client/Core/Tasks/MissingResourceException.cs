namespace Brakmoor.Client.Core;

/// <summary>A required asset, template or scene is missing or could not be created.</summary>
public sealed class MissingResourceException(string path) : Exception($"\"{path}\" could not be loaded.");
