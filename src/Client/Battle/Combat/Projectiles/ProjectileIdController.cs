/*
 * Keeps deactivated ids in a set for lookup and in a queue for expiry; Update supplies the time
 * from which DeactivateId counts, so without regular calls no id expires.
 */
namespace QV.Gameplay.Weapons;

/// <summary>Allocates ids unique across clients, and remembers for a while which projectiles' messages to ignore.</summary>
public sealed class ProjectileIdController
{
    public const int MaxProjectileIds = 100_000;
    public const int IdDeactivationTimeout = 10_000;

    /// <summary>The shots of twelve vehicles within the timeout.</summary>
    private const int UsualCount = 1024;

    private readonly HashSet<int> _DeactivatedIds = new(UsualCount);
    private readonly Queue<IdTimestampData> _expiries = new(UsualCount);
    private int _Timestamp, _LastLocalProjectileId;

    /// <summary>
    /// Actor 3's first shot gets 1 + 3 * 100,000 = 300001; the count wraps within the actor's own
    /// block.
    /// </summary>
    public int AllocateId(int actorNumber) => ++_LastLocalProjectileId % MaxProjectileIds + actorNumber * MaxProjectileIds;

    public bool CheckIdActive(int id) => !_DeactivatedIds.Contains(id);

    public void DeactivateId(int id)
    {
        if (_DeactivatedIds.Add(id))
            _expiries.Enqueue(new IdTimestampData(id, _Timestamp + IdDeactivationTimeout));
    }

    public void Update(int timestamp)
    {
        _Timestamp = timestamp;
        // The timeout is constant, so the queue is in order of expiry and checking its head is
        // enough.
        while (_expiries.TryPeek(out var oldest) && timestamp.IsAfter(oldest.Timestamp))
            _DeactivatedIds.Remove(_expiries.Dequeue().Id);
    }

    private readonly record struct IdTimestampData(int Id, int Timestamp);
}
