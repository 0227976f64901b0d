/*
 * Supplies the title, colours and content of the information page about holidays, which
 * NextRewardProgressWidget opens from its info button. The layout names its content by type only;
 * EventInfoWindowContent sets up the picture and the text in its constructor.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The page that explains holidays.</summary>
public sealed class EventInfoWindowLayout : InfoLayoutBase
{
    protected override string TitleKey => "Menu/InformationWindow/Event/Title";

    public override void SetupBackground() => Refs.SetBackground(Hue.EmberDeep);

    public override void SetupLine() => Refs.SetLine(Hue.Ember, _Localization.Get("Menu/UI/Holiday/Event"));

    public override Type GetContentType() => typeof(EventInfoWindowContent);
}

/// <summary>The picture and text of the holiday page.</summary>
public sealed class EventInfoWindowContent : InfoWindowContentBase
{
    public EventInfoWindowContent()
    {
        Picture = new Image(HolidayEmblems.Lantern) { Width = 248, Height = 248 };
        Children = [new Body("Menu/InformationWindow/Event/Description")];
    }
}
