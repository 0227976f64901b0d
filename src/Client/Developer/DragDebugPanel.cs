/*
 * Drives the realtime client's network simulation from sliders. OnStart takes the simulation from
 * the container, and OnUpdate copies the sliders and the toggle into it every frame, folded or
 * not, but refreshes the labels only while the window is unfolded. The frame rate takes another
 * path: its slider calls SetFrameRate when it changes, which sets the application's target
 * directly.
 */
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Shared.Realtime;

namespace Brakmoor.Client.Developer;

/// <summary>A draggable window that delays and drops the room's messages and caps the frame rate. A click on its title folds it.</summary>
public sealed class DragDebugPanel : Panel, IPointerDrag
{
    private const int MaxLagMs = 1500, MaxLossPercent = 100, MaxFrameRate = 60;

    private readonly Element _controls;
    private readonly Note _noPeer, _toggleLabel, _pingLabel, _lossLabel, _fpsLabel;
    private readonly Toggle _SimEnabled;
    private readonly Slider _Ping, _Loss, _Fps;

    public DragDebugPanel()
    {
        Left = Space.Edge;
        Top = 360;
        Width = 560;
        Flow = Flow.Column;
        Padding = Space.Part;
        Children =
        [
            new Pressable { Height = 40, Clicked = () => Visible = !Visible, Children = [new Label { Left = 0, Value = "Network simulation" }] },
            _noPeer = new Note { Value = "No peer to communicate with. ", IsActive = false },
            _controls = new Column
            {
                IsActive = false,
                Children =
                [
                    new Row { Children = [_toggleLabel = new Note { Grow = 1 }, _SimEnabled = new Toggle()] },
                    Line(_pingLabel = new Note(), _Ping = new Slider(0, MaxLagMs)),
                    Line(_lossLabel = new Note(), _Loss = new Slider(0, MaxLossPercent)),
                    Line(_fpsLabel = new Note(), _Fps = new Slider(0, MaxFrameRate) { Changed = SetFrameRate }),
                ],
            },
        ];
    }

    /// <summary>
    /// True while the window is unfolded; the title stays clickable either way.
    /// </summary>
    public bool Visible { get; set; }

    /// <summary>The simulation of the connection to the rooms, or null if the game has none.</summary>
    public NetworkSimulation? Peer { get; private set; }

    /// <summary>
    /// Dividing by the screen's scale keeps the window under the pointer: at a scale of 2, a drag
    /// of 10 pixels moves it by 5 units.
    /// </summary>
    public void OnDrag(Pointer pointer) => Box.LocalPosition += new Vector3(pointer.Delta / World.Screen.Scale, 0);

    protected override void OnStart()
    {
        // The client is optional: without one the peer stays null, and a note takes the place of
        // the controls.
        Peer = ContainerHolder.Container.ResolveOptional<RealtimeClient>()?.Simulation;
        // Starts the slider from the cap in force instead of from zero.
        _Fps.Value = World.Application.TargetFrameRate;
    }

    protected override void OnUpdate()
    {
        _noPeer.IsActive = Visible && Peer == null;
        _controls.IsActive = Visible && Peer != null;
        if (Peer == null)
            return;

        Peer.Set((int)_Ping.Value, (int)_Loss.Value);
        // OnDisabled switches the simulation off but leaves the toggle alone, so a panel that is
        // enabled again resumes the toggle's state here.
        Peer.IsEnabled = _SimEnabled.IsOn;
        if (!Visible)
            return;

        // Names the state that a click would bring, so it reads "Click to False Simulate!" while
        // the simulation is on.
        _toggleLabel.Value = $"Click to {!_SimEnabled.IsOn} Simulate!";
        // Counts the lag both ways: an incoming lag of 100 ms shows as a ping of 200.
        _pingLabel.Value = $"Ping {Peer.IncomingLagMs * 2}";
        _lossLabel.Value = $"Loss {Peer.IncomingLossPercent}";
        _fpsLabel.Value = $"Fps {(int)_Fps.Value}";
    }

    /// <summary>A simulation must not go on where nobody can see it or switch it off.</summary>
    protected override void OnDisabled() => Peer?.IsEnabled = false;

    private static Row Line(Note label, Slider slider)
    {
        // The same width for each label makes the sliders line up.
        label.Width = 136;
        slider.Grow = 1;
        return new Row { Children = [label, slider] };
    }

    private void SetFrameRate(float framesPerSecond) => World.Application.TargetFrameRate = (int)framesPerSecond;
}
