/*
 * Lays out what the map's sliding panel shows for a mode and starts its battle. Setup takes the
 * mode from the marker data in the container, sets the texts and then calls SetupData, where a
 * subclass fills the Details column. The battle button asks GetAdmissionMode how the battle is
 * entered, hands that to the initiation service and fires the start signal. A subclass thus
 * changes the contents and the terms of entry, but not the order of these steps.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Markers;

namespace QV.UI.StrategicMap;

/// <summary>A game mode in the map's sliding panel: its description and battle button. By itself it is free and unrated.</summary>
public class BasicModePanelContent : SlidePanelContentBase, IHeaderController
{
    public const string BasicPath = $"{Folder}/BasicMode";

    protected const string Folder = "Prefabs/UI/Menu/StrategicMapModeContents";
    /// <summary>
    /// ButtonHeight also sets where Details ends, so the column stops one gap above the button.
    /// </summary>
    protected const float ContentWidth = 584, ButtonHeight = 104;

    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly BattleInitiationService _BattleInitiation = null!;
    [Dependency] protected readonly BattleRewardService _BattleRewardService = null!;
    [Dependency] protected readonly LeagueService _LeagueSevice = null!;

    private readonly Heading _Title;
    private readonly Body _Description;

    [Template(BasicPath)]
    public BasicModePanelContent()
    {
        Inset = new Edges(Space.Panel, 12, Space.Panel, Space.Panel);
        Children =
        [
            _Title = new Heading { Left = 0, Right = 0, Top = 0 },
            _Description = new Body { Left = 0, Right = 0, Top = 52, Lines = 3, Colour = Hue.Fog },
            Details = new Column { Left = 0, Right = 0, Top = 164, Bottom = ButtonHeight + Space.Part, Gap = Space.Part },
            StartBattleTransform = new Button("Menu/UI/Battle/Start")
            {
                Left = 0, Right = 0, Bottom = 0, Height = ButtonHeight, Role = Role.Main, Style = TextStyles.Title, Clicked = StartBattle,
            },
        ];
    }

    public Button StartBattleTransform { get; }

    /// <summary>The room between the description and the button.</summary>
    protected Column Details { get; }

    /// <summary>
    /// Looked up at each read, so it follows a change of league. It relies on the current league's
    /// id having a definition.
    /// </summary>
    protected DivisionDef CurrentDivision => _LeagueSevice.GetLeagueDef(_LeagueSevice.CurrentLeagueId)!;

    /// <summary>
    /// The container must hold the marker's data, which the provider adds on a click. The title
    /// here is the mode's tag line, since its name stands in the header.
    /// </summary>
    public override void Setup(SetupDataContainer setupData)
    {
        string modeId = setupData.Get<StrategicMapMarkerData>()!.GameModeId;
        _Title.SetLocalized(LocalizationKeys.GetGameModeTagKey(modeId));
        _Description.SetLocalized(LocalizationKeys.GetGameModeDescriptionKey(modeId));
        SetupData(setupData);
    }

    /// <summary>
    /// Takes name, icon and colour from the same marker data as Setup, so the header matches the
    /// marker that was clicked.
    /// </summary>
    public void OnHeaderConcealed(SetupDataContainer setupData)
    {
        var marker = setupData.Get<StrategicMapMarkerData>()!;
        var look = marker.WidgetSetup;
        Owner.SetHeader(LocalizationKeys.GetGameModeNameKey(marker.GameModeId), look.IconName, look.ButtonBaseTint);
    }

    /// <summary>
    /// The icon's name also picks the colour. Plates in one row share its width equally through
    /// Grow.
    /// </summary>
    protected static Plate CreateGain(InventoryItemData goods)
    {
        string icon = MenuIcons.OfGoods(goods.ItemId);
        return new Plate(Hue.Iron)
        {
            Grow = 1, Flow = Flow.CentredRow, Gap = Space.Part,
            Children = [new Icon(icon, 56) { Colour = Hue.Goods(icon) }, new Heading { Number = goods.Count }],
        };
    }

    protected static Column CreateGainsSection(Row gains) => new()
    {
        Gap = 4, Children = [new Note("Menu/UI/Map/WinUpTo") { Colour = Hue.Fog }, gains],
    };

    protected virtual void SetupData(SetupDataContainer setupData) { }

    /// <summary>
    /// Called at each click on the battle button, so an override may use what SetupData has stored.
    /// </summary>
    protected virtual BattleInitiationService.IAdmissionModeSetup GetAdmissionMode() => new CasualMode(_BattleRewardService);

    private void StartBattle()
    {
        // Must come before the signal, which carries no mode itself: the start would otherwise go
        // by whatever was set up before.
        _BattleInitiation.SetupAdmissionMode(GetAdmissionMode());
        _SignalBus.FireSignal(new TryStartBattleSignal());
    }
}
