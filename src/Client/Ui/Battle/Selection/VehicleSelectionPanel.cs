using System.Collections;
using Brakmoor.Client.Battle;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using GameServerProtocol.Sources.Data;
using Menu.VehiclesManagement;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>
/// The deck as a row of cards, from which the player takes the next vehicle into the battle:
/// by a click, by the number of its slot, or with the arrow keys and Enter.
/// </summary>
public sealed class VehicleSelectionPanel : GameRegisteredPanel, IInitialized, IAllowFleeing
{
    public const string FeatureTemplatesFolder = "VehicleSelection";

    /// <summary>After a death the player sees the wreck first, and a click meant as a last shot selects nothing.</summary>
    private const float WreckSeconds = 1.8f;

    private const float CardsApartSeconds = 0.05f;

    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly List<VehicleSelectionWidget> _slots = [];
    private readonly Dictionary<string, VehicleSelectionWidget> _ActiveWidgets = [];
    private readonly Entrance _choice;
    private readonly Column _LiveMode, _DeadMode;
    private readonly MapInfoWidget _MapInfo;
    private VehicleSelectionWidget? _marked;
    private Routine? _dealing;

    public VehicleSelectionPanel() => Children =
    [
        _choice = new Entrance(Motion.ScreenChange)
        {
            Bottom = Space.Edge, Flow = Flow.Column, Padding = new Edges(Space.Panel, 24, Space.Panel, Space.Panel), Gap = Space.Panel,
            From = new Vector2(0, -Space.Edge),
            Children =
            [
                new Plate(Hue.Peat.Fade(.92f)) { IsFree = true, Inset = 0, Cut = 24 },
                _LiveMode = Prompt("Game/UI/VehicleSelection/Title", "Game/UI/VehicleSelection/Hint", Hue.Bone),
                _DeadMode = Prompt("Game/UI/VehicleSelection/Destroyed", "Game/UI/VehicleSelection/DestroyedHint", Hue.Rust),
                WidgetsRoot = new Row { Flow = Flow.CentredRow, Gap = 24 },
                new Row
                {
                    Height = 64, Gap = Space.Part,
                    Children =
                    [
                        _MapInfo = new MapInfoWidget(TextStyles.Label) { Grow = 1 },
                        new KeyHint(Key.Enter),
                        new Button("Game/UI/VehicleSelection/Go") { Width = 320, Role = Role.Main, Clicked = () => _marked?.Choose() },
                    ],
                },
            ],
        },
    ];

    public Row WidgetsRoot { get; }

    public override bool SupportsEscapeExit => true;

    void IInitialized.Initialize()
    {
        _MapInfo.ShowMapInfo(_MatchData.GameMapIndex);
        SetupWidgets();
    }

    /// <summary>Call after switching to this panel.</summary>
    /// <param name="vehicles">The remaining vehicles; all other cards are permanently crossed out.</param>
    /// <param name="firstShowMode">False after a loss.</param>
    public void Refresh(List<VehicleData> vehicles, bool firstShowMode)
    {
        _LiveMode.IsActive = firstShowMode;
        _DeadMode.IsActive = !firstShowMode;
        _choice.IsActive = true;
        foreach (string lost in _ActiveWidgets.Keys.Except(vehicles.Select(vehicle => vehicle.VehicleId)).ToList())
        {
            _ActiveWidgets[lost].SetVehicleCrossedOut();
            _ActiveWidgets.Remove(lost);
        }

        World.Input.CapturesMouse = false;
        var shownInHangar = _slots.ElementAtOrDefault(World.Preferences.GetInt(HangarVehicleService.ObservedSlotKey));
        Mark(_slots
            .Where(slot => slot.CanBeChosen)
            .OrderByDescending(slot => slot.CanDrive)
            .ThenByDescending(slot => slot == shownInHangar)
            .FirstOrDefault());
        this.StartRoutineSafe(DealCards(firstShowMode ? 0 : WreckSeconds), ref _dealing);
    }

    public void DisablePanel() => _choice.IsActive = false;

    protected override void OnUpdate()
    {
        if (!_choice.IsActive || _choice.Driver.CurrentFraction < 1 || !this.AcceptsKeys(_UIWindowsService))
            return;

        var input = World.Input;
        if (input.WasPressed(Key.Left) || input.WasPressed(Key.A))
            MoveMark(-1);
        if (input.WasPressed(Key.Right) || input.WasPressed(Key.D))
            MoveMark(1);
        if (input.WasPressed(Key.Enter) && World.Screen.Keyboard.Focus == null)
            _marked?.Choose();

        for (int slot = 0; slot < _slots.Count && _choice.IsActive; slot++)
        {
            if (input.WasPressed(Key.Digit1 + slot))
                _slots[slot].Choose();
        }
    }

    private static Column Prompt(string titleKey, string hintKey, Colour colour) => new()
    {
        Children = [new Title(titleKey) { Colour = colour }, new Body(hintKey) { Lines = 1, Colour = Hue.Fog }],
    };

    private void SetupWidgets()
    {
        foreach (var slot in _VehicleManagementService.VehicleDeckState.VehiclesSlots)
        {
            var card = _ResourceLoaderService.LoadResourceOnScene<VehicleSelectionWidget>(VehicleSelectionWidget.TemplatePath, WidgetsRoot)
                ?? throw new InvalidOperationException("There is no template for the cards of the vehicle selection.");
            _slots.Add(card);

            string playId = slot.Unlocked ? _GameQueryService.GetLocalVehicleId(slot.OwnedVehicleId ?? "") : "";
            if (_GameQueryService.FindVehicleDescriptor(playId) is { } vehicle)
                SetupVehicleWidget(card, playId, vehicle);
            else
                card.SetupEmptyWidget(isLocked: !slot.Unlocked);
        }
    }

    private void SetupVehicleWidget(VehicleSelectionWidget card, string playId, VehicleDescriptor vehicle)
    {
        card.SetupVehicleInfo(vehicle, number: _slots.Count);
        card.OnClicked += () => _SignalBus.FireSignal(new VehicleSelectedSignal(playId));
        _ActiveWidgets[playId] = card;
    }

    private IEnumerator DealCards(float delay)
    {
        _choice.Rewind();
        _slots.ForEach(slot => slot.Rewind());
        yield return Wait.RealSeconds(delay);

        _choice.Driver.SetTargetFraction(1);
        foreach (var slot in _slots)
        {
            slot.Driver.SetTargetFraction(1);
            yield return Wait.RealSeconds(CardsApartSeconds);
        }
    }

    private void MoveMark(int step)
    {
        var choices = _slots.FindAll(slot => slot.CanBeChosen);
        if (_marked != null)
            Mark(choices[(choices.IndexOf(_marked) + step + choices.Count) % choices.Count]);
    }

    private void Mark(VehicleSelectionWidget? card)
    {
        _marked?.IsMarked = false;
        _marked = card;
        _marked?.IsMarked = true;
    }
}
