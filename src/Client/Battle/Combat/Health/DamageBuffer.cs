/*
 * Keeps recent enemy hits in a queue, oldest first, together with a running sum per attacking
 * vehicle. A hit signal adds to both, and UpdateBuffer takes expired hits out of both, so the sums
 * match the queue apart from float rounding. Nothing expires on a timer: the properties and the
 * hit handler call UpdateBuffer before they use the data. Initialize must run first, as it sets
 * the vehicle and starts the listening.
 */
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Combat;

/// <summary>Remembers for a few seconds which enemies hit this one, and how hard. Used by bots.</summary>
public sealed class DamageBuffer : Component
{
    /// <summary>A sum this small is left over from hits that have all expired.</summary>
    private const float MaxRoundingError = 0.01f;

    private const int UsualHits = 128;

    [Dependency] private readonly GameQueryService _GameQueryService = null!;

    private readonly Queue<DamageBufferData> _Buffer = new(UsualHits);
    private readonly Dictionary<string, float> _SummaryBufferedDamageDict = [];
    private VehicleController? _VehicleController;
    private float _SafeTime;

    public float SummaryBufferedDamage
    {
        get
        {
            UpdateBuffer();
            float total = 0;
            foreach (float sum in _SummaryBufferedDamageDict.Values)
                total += sum;
            return total;
        }
    }

    /// <summary>The id of the vehicle that has dealt the most.</summary>
    public string? TopBufferedDamager
    {
        get
        {
            UpdateBuffer();
            (string? Id, float Sum) top = (null, float.NegativeInfinity);
            // Null when no hits are left. On a tie the first one enumerated stays, because only a
            // larger sum replaces it.
            foreach (var (id, sum) in _SummaryBufferedDamageDict)
            {
                if (sum > top.Sum)
                    top = (id, sum);
            }
            return top.Id;
        }
    }

    /// <param name="safeTime">Seconds after which a hit expires.</param>
    public void Initialize(VehicleController vehicleController, float safeTime)
    {
        _VehicleController = vehicleController;
        _SafeTime = safeTime;
        this.Listen<ApplyDamageRawSignal>(OnApplyDamageRaw);
    }

    protected override void OnCreated() => this.Inject();

    private void OnApplyDamageRaw(ApplyDamageRawSignal hit)
    {
        if (hit.Target != _VehicleController || IsTeammate(hit.InstigatorVehicleId))
            return;

        UpdateBuffer();
        _Buffer.Enqueue(new DamageBufferData(hit.InstigatorVehicleId, hit.Damage.Amount, (float)Clock.Now));
        AddToSum(hit.InstigatorVehicleId, hit.Damage.Amount);
    }

    private bool IsTeammate(string vehicleId) =>
        _GameQueryService.GetPlayerTeam(_GameQueryService.IdConverter.GetVehicleOwnerStringId(vehicleId)) == _VehicleController?.TeamIndex;

    private void UpdateBuffer()
    {
        // Hits are queued in time order, so the loop can stop at the first one still valid. With a
        // safe time of 3, a hit at second 10 expires once the clock passes 13.
        while (_Buffer.TryPeek(out var oldest) && Clock.Now > oldest.Time + _SafeTime)
        {
            _Buffer.Dequeue();
            // Adding and subtracting floats may not return to exactly 0. Without this tolerance,
            // an attacker whose hits have expired could still be named as the top damager.
            if (MathF.Abs(AddToSum(oldest.InstigatorVehicle, -oldest.DamageAmount)) < MaxRoundingError)
                _SummaryBufferedDamageDict.Remove(oldest.InstigatorVehicle);
        }
    }

    private float AddToSum(string instigator, float amount) =>
        _SummaryBufferedDamageDict[instigator] = _SummaryBufferedDamageDict.GetValueOrDefault(instigator) + amount;
}
