using log4net;
using log4net.Appender;
using log4net.Config;
using log4net.Core;
using MorvelLib.SharedLogicBase;
using ILogger = GameServerProtocol.Sources.Logger.ILogger;

namespace Brakmoor.Services.Hosting;

/// <summary>
/// Forwards the warnings of the shared code, such as the player's rules. Each is logged once, since every batch of a player repeats them.
/// </summary>
internal sealed class SharedCodeAppender(ILogger logger) : AppenderSkeleton
{
    private const int MaxRemembered = 10_000;

    private readonly HashSet<string> _logged = [];

    /// <summary>For services that run alone: in a game, the game forwards them.</summary>
    public static void Install(ILogger logger) => BasicConfigurator.Configure(
        LogManager.GetRepository(typeof(ISharedLogic).Assembly), new SharedCodeAppender(logger) { Threshold = Level.Warn });

    // The base class calls it on one thread at a time.
    protected override void Append(LoggingEvent loggingEvent)
    {
        string message = $"{loggingEvent.RenderedMessage} {loggingEvent.ExceptionObject?.Message}".Trim();
        if (_logged.Count < MaxRemembered && _logged.Add(message))
            logger.LogWarning(message);
    }
}
