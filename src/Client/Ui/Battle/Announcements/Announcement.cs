using System.Collections;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>News that slides in, stays for a while and fades. It is switched off in between, and ends when the HUD is hidden.</summary>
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

    /// <summary>Where it comes from, counted from its place.</summary>
    protected virtual Vector3 Entrance => new(0, 24, 0);

    /// <summary>Begins anew if it is still there; does nothing on a hidden HUD.</summary>
    protected void Play(float staySeconds)
    {
        IsActive = SceneObject.Parent?.IsActiveInHierarchy == true;
        if (IsActive)
            this.StartRoutineSafe(ShowAndHide(staySeconds), ref _showing);
    }

    protected override void OnDisabled() => IsActive = false;

    private IEnumerator ShowAndHide(float staySeconds)
    {
        yield return this.Run(Enter, part => (_fade.Alpha, Box.LocalPosition) = (Ease.Out(part), Entrance * (1 - Ease.Out(part))));
        yield return Wait.Seconds(staySeconds);
        yield return this.Run(Leave, part => _fade.Alpha = 1 - Ease.In(part));
        IsActive = false;
    }
}
