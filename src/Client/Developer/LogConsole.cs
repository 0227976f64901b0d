/*
 * Queues log records as they are written and empties the queue once a frame into a fixed set of
 * notes. The notes work as a ring: the top one holds the oldest line, takes the new text and moves
 * to the bottom, so logging creates no further notes.
 */
using System.Collections.Concurrent;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Developer;

/// <summary>Shows the newest lines of the log over the game. It takes no clicks.</summary>
public sealed class LogConsole : Element
{
    private const int LineCount = 8, MaxLineLength = 200;

    // Any thread may log.
    private readonly ConcurrentQueue<LogRecord> _incoming = new();
    private readonly Plate _lines;

    [Template(Path.LogConsole)]
    public LogConsole()
    {
        Components = [new Canvas { Order = short.MaxValue - 1 }];
        Children =
        [
            _lines = new Plate(Hue.Dusk)
            {
                Width = 960, Top = 128, Flow = Flow.Column, Padding = Space.Inner, CatchesPointer = false,
                Children = [.. Enumerable.Range(0, LineCount).Select(_ => new Note { Height = 26, IsPlain = true }.SceneObject)],
            },
        ];
    }

    protected override void OnEnabled() => EngineLog.Written += _incoming.Enqueue;

    /// <summary>
    /// The same method on the same queue makes an equal delegate, so this removes the handler that
    /// OnEnabled added.
    /// </summary>
    protected override void OnDisabled() => EngineLog.Written -= _incoming.Enqueue;

    protected override void OnUpdate()
    {
        while (_incoming.TryDequeue(out var record))
        {
            var oldest = _lines.Children[0].Require<Note>();
            // Each note is one line high, so line breaks become spaces.
            oldest.Value = record.Message[..Math.Min(record.Message.Length, MaxLineLength)].ReplaceLineEndings(" ");
            oldest.Colour = record.Severity switch { Severity.Error => Hue.Error, Severity.Warning => Hue.Warning, _ => Hue.Fog };
            // Moves the note behind all others, which makes the next oldest the first child.
            oldest.SceneObject.Index = int.MaxValue;
        }
    }
}
