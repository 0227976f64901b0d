namespace Brakmoor.Client.Ui.Kit;

/// <summary>A few words on the open battlefield, bold enough to be read on sand and sky.</summary>
public class Callout : BoneText
{
    public Callout(string key = "") : base(TextStyles.Callout, key, []) => Halo = Hue.Halo;
}
