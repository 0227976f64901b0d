using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>Stands in the lower bar of a cutscene, and skips it on Space or Enter.</summary>
public sealed class SkipHint : Row
{
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly CutscenePanel _CutscenePanel = null!;
    [Dependency] private readonly ISceneStatus _SceneStatus = null!;

    private readonly GameTutorialController _controller;
    private readonly CanvasGroup _fade = new();
    private bool _acceptedKeys;

    public SkipHint(GameTutorialController controller)
    {
        _controller = controller;
        Right = Space.Edge;
        Bottom = 44;
        Gap = 12;
        Components = [_fade];
        Children =
        [
            new KeyHint { TextKey = "Tutorial/Key/Space" },
            new Body("Menu/Advert/Skip") { Lines = 1, Colour = Hue.Fog },
        ];
    }

    protected override void OnStart() => this.Inject();

    protected override void OnUpdate()
    {
        _fade.Alpha = _controller.CurrentScenario == null ? 0 : 1;

        // By the frame before, so that the Enter that closes a window does not skip too.
        if (_acceptedKeys && (World.Input.WasPressed(Key.Space) || World.Input.WasPressed(Key.Enter)))
            _controller.ForceSkipCurrentScenario();
        _acceptedKeys = !_SceneStatus.IsLoading && _CutscenePanel.AcceptsKeys(_UIWindowsService);
    }
}
