using GameServerProtocol;
using GameServerProtocol.Sources.Logger;

namespace GameServerCommon.Context;

/// <summary>Rate-limits each client with a token bucket, so that a flood affects only its sender.</summary>
internal sealed class FloodGate(TimeProvider clock, ILogger logger)
{
    // A master client that fires the weapons of eleven bots sends a few hundred messages a second.
    private const int RefillPerMillisecond = 2;

    // Enough for the backlog that arrives at once after a connection has stalled for many seconds.
    private const int FullAllowance = 10_000;

    // For messages that make the room log, track a delivery or broadcast a snapshot. Honest clients send them rarely.
    private const int HeavyCost = 50;

    // A short message can unpack to a long one, and it is the long one that has to be read and passed on.
    private const int PlainBytesPerCost = 128;

    private readonly Dictionary<string, Allowance> _allowances = [];

    public bool Admits(string userId)
    {
        int now = clock.GetTickCount();
        if (!_allowances.TryGetValue(userId, out var allowance))
            _allowances[userId] = allowance = new Allowance { Balance = FullAllowance, RefilledAt = now };

        long refill = (long)Math.Max(now.MillisecondsSince(allowance.RefilledAt), 0) * RefillPerMillisecond;
        allowance.Balance = (int)Math.Min(allowance.Balance + refill, FullAllowance);
        allowance.RefilledAt = now;
        if (allowance.Balance > 0)
            return true;

        if (!allowance.Reported)
            logger.LogWarning($"player {userId} floods the room; what exceeds its allowance is dropped");

        allowance.Reported = true;
        return false;
    }

    /// <summary>Charges for an admitted event; one without a valid message counts as heavy.</summary>
    public void Charge(string userId, GameMessage? message, int plainLength)
    {
        int cost = message is null or IPersistentMessage or DeliverySuccessfulMessage or DisableAbility ? HeavyCost : 1;
        _allowances[userId].Balance -= cost + Math.Min(plainLength, MessageCodec.MaxClientMessageBytes) / PlainBytesPerCost;
    }

    private sealed class Allowance
    {
        public int Balance { get; set; }
        public int RefilledAt { get; set; }
        public bool Reported { get; set; }
    }
}
