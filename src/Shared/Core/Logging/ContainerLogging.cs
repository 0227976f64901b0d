using log4net;

namespace Brakmoor.Shared.Core;

/// <summary>Connects a container's error channel to the log.</summary>
public static class ContainerLogging
{
    private static readonly ILog Logger = LogManager.GetLogger(typeof(Container));

    /// <summary>A missing dependency becomes an error line that names the type, the field and its class.</summary>
    public static Container WithErrorLog(this Container container)
    {
        container.OnErrorLog += Logger.Error;
        return container;
    }
}
