namespace EngineDI;

/// <summary>Something that a container or one of its providers needs cannot be found.</summary>
public sealed class ContainerException(string? message = null, Exception? innerException = null) : Exception(message, innerException);
