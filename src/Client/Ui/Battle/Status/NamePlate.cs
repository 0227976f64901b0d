using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The local player's name, by which they find themselves among the kills.</summary>
public sealed class NamePlate : BattleWidget
{
    private readonly Note _NameText;

    public NamePlate()
    {
        Height = 32;
        Children = [_NameText = new Note { IsPlain = true, Halo = Hue.Halo }];
    }

    protected override void Connect() => FollowLocalVehicle(vehicle => _NameText.Value = vehicle.OwnerNickname ?? "");
}
