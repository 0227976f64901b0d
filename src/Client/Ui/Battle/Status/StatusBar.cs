using Brakmoor.Client.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The player's health, name and passive effects, in the middle below. Where that is narrow, it makes room for the buttons.</summary>
public sealed class StatusBar : BattleWidget, ISwitchElement
{
    [Dependency] private readonly GameQueryService _GameQueryService = null!;

    // As low as possible: where the camera looks up, the player's vehicle stands behind it.
    private const float BarBottom = 36, EffectsBottom = BarBottom + HealthBarWidget.BarHeight + 16;

    private float _buttonsReach;

    public StatusBar()
    {
        Inset = 0;
        Children =
        [
            HealthBar = new HealthBarWidget { Bottom = BarBottom },
            new NamePlate { Bottom = 0 },
            new Canvas
            {
                Children = [new LocalPlayerEffectsDisplay { Bottom = EffectsBottom, Width = HealthBarWidget.Length, Height = 64 }],
            },
        ];
        Box.SizeChanged += MakeRoom;
    }

    public HealthBarWidget HealthBar { get; }

    public void SetActive(bool active) => IsActive = active;

    protected override void Connect() => FollowLocalVehicle(vehicle =>
    {
        _buttonsReach = AbilitiesWidget.ReachOf(_GameQueryService.IdConverter.GetVehicle(vehicle.Id));
        MakeRoom();
    });

    private void MakeRoom()
    {
        float room = Box.Size.X / 2 - _buttonsReach - Space.Part;
        Box.LocalPosition = Vector3.UnitX * Math.Min(0, room - HealthBarWidget.Length / 2);
    }
}
