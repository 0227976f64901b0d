/*
 * Holds the arguments of ShardsModule.TryAssembleShards, under the names of its parameters.
 */
namespace S;

[Record]
public sealed class ShardsModule_TryAssembleShards
{
    [Key(1)] public string? shardId { get; set; }
    [Key(2)] public TransactionDataContainer? transactionData { get; set; }
}
