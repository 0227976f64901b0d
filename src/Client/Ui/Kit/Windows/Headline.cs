namespace Brakmoor.Client.Ui.Kit;

/// <summary>Holds what stands at the top left of a screen, such as its title. The menu hides it while a notice covers it.</summary>
public sealed class Headline : Element
{
    private readonly CanvasGroup _fade = new();

    public Headline()
    {
        Inset = 0;
        Components = [_fade];
    }

    public float Alpha { set => _fade.Alpha = value; }
}
