using System.Collections;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A notice that slides in, stays for a while and fades. Inactive in between; cancelled when the HUD is hidden.</summary>
public abstract class Announcement : Element
{
    /// <summary>Seconds.</summary>
    private const float Enter = .22f, Leave = .18f;

    private readonly CanvasGroup _fade = new() { BlocksPointer = false };
    private Routine? _showing;

    protected Announcement()
    {
        Components = [_fade];
        IsActive = false;
    }

    /// <summary>The offset it slides in from.</summary>
    protected virtual Vector3 Entrance => new(0, 24, 0);

    /// <summary>Restarts if already showing. Does nothing while the HUD is hidden.</summary>
    protected void Play(float staySeconds)
    {
        IsActive = SceneObject.Parent?.IsActiveInHierarchy == true;
        if (IsActive)
            this.StartRoutineSafe(ShowAndHide(staySeconds), ref _showing);
    }

    protected override void OnDisabled() => IsActive = false;

    private IEnumerator ShowAndHide(float staySeconds)
    {
        yield return this.Run(Enter, part =>
        {
            _fade.Alpha = Ease.Out(part);
            Box.LocalPosition = Entrance * (1 - Ease.Out(part));
        });
        yield return Wait.Seconds(staySeconds);
        yield return this.Run(Leave, part => _fade.Alpha = 1 - Ease.In(part));
        IsActive = false;
    }
}
