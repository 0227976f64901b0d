using log4net;
using log4net.Appender;
using log4net.Config;
using log4net.Core;

namespace Brakmoor.Shared.Tests.SharedLogic;

/// <summary>Listens to what the rules log on the test's own thread.</summary>
public sealed class TestLog : AppenderSkeleton
{
    [ThreadStatic] private static List<string>? _lines;

    static TestLog() => BasicConfigurator.Configure(LogManager.GetRepository(typeof(SharedLogicCore).Assembly), new TestLog());

    /// <summary>Creates something, and expects each of the texts in a line that is logged meanwhile.</summary>
    public static T Expect<T>(string[] texts, Func<T> make)
    {
        var lines = _lines = [];
        var made = make();
        _lines = null;

        Assert.All(texts, text => Assert.Contains(lines, line => line.Contains(text)));
        return made;
    }

    protected override void Append(LoggingEvent loggingEvent) => _lines?.Add(loggingEvent.RenderedMessage ?? "");
}
