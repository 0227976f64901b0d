namespace Brakmoor.Client.App;

/// <summary>An asset, a template or a scene that a task cannot do without is not there, or could not be made.</summary>
public sealed class MissingResourceException(string path) : Exception($"\"{path}\" could not be loaded.");
