/*
 * Lays out a fixed row of three ability buttons and rebinds them whenever FollowLocalVehicle
 * reports a vehicle. SetupWidget looks the vehicle up by id, moves the row clear of its weapons,
 * and gives each button the ability at the same position in the vehicle's list.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A button for each active ability of the player's current vehicle, to the left of its weapons.</summary>
public sealed class AbilitiesWidget : BattleWidget, ISwitchElement
{
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly AbilitiesService _AbilitiesService = null!;

    public AbilitiesWidget()
    {
        Flow = Flow.Row;
        Gap = Space.Part;
        // Property initializers run before the constructor body, so the buttons exist by now.
        Children = [.. AbilitiesButtons.Select(button => button.SceneObject)];
    }

    /// <summary>
    /// Order matters: the first ability goes to Q, the second to E, the third to F.
    /// </summary>
    public IReadOnlyList<AbilityButton> AbilitiesButtons { get; } = [new(Key.Q), new(Key.E), new(Key.F)];

    /// <summary>How far a vehicle's weapons and abilities reach in from the right side of the screen.</summary>
    public static float ReachOf(VehicleData vehicle) => ReachOfWeapons(vehicle) + vehicle.Abilities.Count * (Slot.AbilitySize + Space.Part);

    public void SetActive(bool active) => IsActive = active;

    public void SetupWidget(string currentVehicleId)
    {
        var vehicle = _GameQueryService.IdConverter.GetVehicle(currentVehicleId);
        Right = ReachOfWeapons(vehicle);
        foreach (var (index, button) in AbilitiesButtons.Index())
        {
            // Null past the end of the list, so a vehicle with one ability shows Q and hides E and
            // F.
            var ability = vehicle.Abilities.ElementAtOrDefault(index);
            button.IsActive = ability != null;
            if (ability == null)
                continue;

            var icon = _ResourceLoaderService.LoadResource<Sprite>(Path.FindAbilityIcon(ability.AbilityTypeId));
            button.Init(ability.AbilityId, _AbilitiesService.GetAbilityStats(ability.AbilityId), icon);
        }
    }

    protected override void Connect() => FollowLocalVehicle(vehicle => SetupWidget(vehicle.Id));

    /// <summary>
    /// Empty weapon slots take no room: two weapons and a null give the edge plus two slot widths,
    /// each with its gap.
    /// </summary>
    private static float ReachOfWeapons(VehicleData vehicle) =>
        Space.Edge + vehicle.Weapons.Count(weapon => weapon != null) * (Slot.WeaponSize + Space.Part);
}
