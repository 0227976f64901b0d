using QV.Gameplay.Vehicle;

namespace QV.Gameplay.Weapons;

/// <summary>A vehicle's weapons by slot, and their combined range.</summary>
public sealed class WeaponsController : Component, IInitialized
{
    private readonly List<RocketWeapon> _RocketWeapons = [];

    public VehicleController? Owner { get; private set; }

    /// <summary>Modify only by registering. Exposed as a dictionary so that it can be enumerated without allocating.</summary>
    public Dictionary<int, Weapon> Weapons { get; } = [];

    public IReadOnlyList<RocketWeapon> RocketWeapons => _RocketWeapons;

    /// <summary>The longest range of any weapon; <see cref="float.MinValue"/> without weapons.</summary>
    public float MaxShootRange { get; private set; } = float.MinValue;

    /// <summary>The shortest minimum range of any weapon; <see cref="float.MaxValue"/> without weapons.</summary>
    public float MinShootRange { get; private set; } = float.MaxValue;

    /// <summary>Whether any trigger is held.</summary>
    public bool Shooting
    {
        get
        {
            foreach (var weapon in Weapons.Values)
            {
                if (weapon.IsShooting.Value)
                    return true;
            }
            return false;
        }
    }

    public void Initialize() => Owner = SceneObject.GetAbove<VehicleController>();

    /// <summary>Throws if its slot is taken.</summary>
    public void RegisterWeapon(Weapon weapon)
    {
        Weapons.Add(weapon.SlotIndex, weapon);
        weapon.Register();
        weapon.MinShootRange.OnChange += OnRangeChanged;
        weapon.MaxShootRange.OnChange += OnRangeChanged;
        if (weapon is RocketWeapon rockets)
            _RocketWeapons.Add(rockets);
        UpdateWeaponRanges();
    }

    public void UnRegisterWeapon(Weapon weapon)
    {
        weapon.Unregister();
        weapon.MinShootRange.OnChange -= OnRangeChanged;
        weapon.MaxShootRange.OnChange -= OnRangeChanged;
        Weapons.Remove(weapon.SlotIndex);
        if (weapon is RocketWeapon rockets)
            _RocketWeapons.Remove(rockets);
    }

    public void SetWeaponShooting(int slotId, bool shooting) => Weapons[slotId].SetShooting(shooting);

    public void SetAllWeaponsShooting(bool shooting)
    {
        foreach (var weapon in Weapons.Values)
            weapon.SetShooting(shooting);
    }

    public void SetAllWeaponsReloading()
    {
        foreach (var weapon in Weapons.Values)
            weapon.SetReloading();
    }

    protected override void OnCreated() => Initialize();

    protected override void OnDestroyed()
    {
        foreach (var weapon in Weapons.Values)
            weapon.Unregister();
    }

    private void OnRangeChanged(float range) => UpdateWeaponRanges();

    private void UpdateWeaponRanges()
    {
        MaxShootRange = Weapons.Values.Max(weapon => weapon.MaxShootRange.Value);
        MinShootRange = Weapons.Values.Min(weapon => weapon.MinShootRange.Value);
    }
}
