/*
 * Fills its lines by reflection. The constructor lays out notes whose text is a format, OnStart
 * pairs each with the property that it names, and OnUpdate reads these properties every frame and
 * writes the results into the notes. BytesOut is the exception among the values: a routine started
 * by OnEnabled measures it once per send interval and chooses its colour.
 */
using System.Collections;
using System.Reflection;
using Brakmoor.Client.Match;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Developer;

/// <summary>A battle's statistics. Each line starts as a format, whose word before the colon names the property that it shows.</summary>
public sealed class DebugPanelWidget : Column
{
    public const string TemplatePath = "Prefabs/Game/DebugPanel";

    private const int MaxGreenBytes = 500, MaxYellowBytes = 1200;

    [Dependency] private readonly RealtimeClient _RealtimeClient = null!;

    private readonly List<(Text Text, string Format, PropertyInfo Property)> _lines = [];
    private readonly Dictionary<string, Colour> _ColorOverrides = [];
    private PrepareInputProcess? _cameraInput;
    private long _LastTotalBytesOut;

    /// <summary>
    /// A new line needs a note here and a public property of exactly the same name, so renaming a
    /// property means changing its format too.
    /// </summary>
    [Template(TemplatePath)]
    public DebugPanelWidget() => Children =
    [
        new Note { Value = "Ping: {0} ms" },
        new Note { Value = "IsMaster: {0}" },
        new Note { Value = "BytesOut: {0}" },
        new Note { Value = "ResentReliableCommands: {0}" },
        new Note { Value = "NetworkStats: {0}", Lines = 0 },
        new Note { Value = "Sensitivity: {0}" },
        new Note { Value = "ProjectVersion: {0}" },
        new DebugSpeedTweak(),
    ];

    public int Ping => _RealtimeClient.Statistics.PingMs;

    public bool IsMaster => _RealtimeClient.IsMasterClient;

    /// <summary>Sent during the last send interval.</summary>
    public int BytesOut { get; private set; }

    /// <summary>
    /// Searches the world until the camera's input is found and then keeps it; before that the
    /// value is 0.
    /// </summary>
    public float Sensitivity => (_cameraInput ??= World.Find<PrepareInputProcess>())?.DEBUGInputVelocitySensitivityCoeff ?? 0;

    public long ResentReliableCommands => _RealtimeClient.Statistics.ResentReliableCommands;

    public string NetworkStats => _RealtimeClient.Statistics.ToString();

    public string ProjectVersion => Game.Version;

    protected override void OnCreated() => this.Inject();

    protected override void OnEnabled() => StartRoutine(RefreshBytesOut());

    protected override void OnStart()
    {
        foreach (var text in SceneObject.AllBelow<Text>())
        {
            // "Ping: {0} ms" gives the name "Ping". A text that matches no public property is not
            // listed and keeps its value.
            if (typeof(DebugPanelWidget).GetProperty(text.Value.Split(':')[0].Trim()) is { } property)
                _lines.Add((text, text.Value, property));
        }
    }

    protected override void OnUpdate()
    {
        foreach (var (text, format, property) in _lines)
        {
            object? value = property.GetValue(this);
            // The format is kept apart from the text because the first write replaces the
            // placeholder. Floats get two decimals, so a half shows as 0.50.
            text.Value = format.Replace("{0}", value is float number ? $"{number:0.00}" : $"{value}");
            if (_ColorOverrides.TryGetValue(property.Name, out var colour))
                text.Colour = colour;
        }
    }

    private IEnumerator RefreshBytesOut()
    {
        // The wait is the reciprocal of the send rate: 20 sends a second would give 0.05 s.
        var interval = Wait.RealSeconds(1f / NetworkViews.SendRate);
        while (true)
        {
            yield return interval;
            long total = _RealtimeClient.Statistics.BytesSent;
            // The statistic is a running total, so the difference is what was sent since the last
            // reading: 12000 after 11300 gives 700, which falls in the middle colour band.
            BytesOut = (int)(total - _LastTotalBytesOut);
            _LastTotalBytesOut = total;
            _ColorOverrides[nameof(BytesOut)] = BytesOut switch
            {
                <= MaxGreenBytes => Hue.Success,
                <= MaxYellowBytes => Hue.Gorse,
                _ => Hue.Error,
            };
        }
    }
}
