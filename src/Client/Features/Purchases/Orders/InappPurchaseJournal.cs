/*
 * Keeps two lists, the intents of started purchases and the records of orders, as one JSON text in
 * the preferences, under a key that ends in the server's suffix. The constructor reads the text
 * once and drops expired intents. From then on the lists in memory are what is read, and a change
 * rewrites the whole text. Intents are looked up by product id and orders by transaction id.
 */
using System.Text.Json;
using Brakmoor.Client.Backend;

namespace Common.Core.Features.Inapps;

/// <summary>Remembers started purchases and unfinished orders across restarts. Every change is saved at once.</summary>
public sealed class InappPurchaseJournal
{
    public const string PrefsKey = "InappPurchaseJournal.v1";

    public static readonly TimeSpan IntentLifetime = TimeSpan.FromDays(14);

    /// <summary>
    /// With these options, JSON that lacks a required constructor parameter or has null for a
    /// non-nullable one throws a JsonException, so Read rejects the text and no half-filled record
    /// gets in.
    /// </summary>
    private static readonly JsonSerializerOptions Json = new()
    {
        RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true,
    };

    // An order belongs to the profile on one server.
    private readonly string _key = PrefsKey + ServicesConnection.CurrentSuffix;
    private readonly Preferences _preferences;
    private readonly TimeProvider _time;
    private readonly Data _Data;

    public InappPurchaseJournal(Preferences preferences, TimeProvider time)
    {
        _preferences = preferences;
        _time = time;
        _Data = Read(preferences.GetText(_key)) ?? new Data([], []);
        // Expiry is checked once per construction: an intent saved 15 days ago goes, one saved 13
        // days ago stays. The fields must be assigned before this, because Remove may save.
        Remove(_Data.Intents, intent => intent.CreatedUtcTicks < NowTicks - IntentLifetime.Ticks);
    }

    public IReadOnlyList<InappOrderRecord> Orders => _Data.Orders;

    private long NowTicks => _time.GetUtcNow().UtcTicks;

    /// <summary>Replaces any earlier intent for the same product.</summary>
    public void SaveIntent(InappPurchaseIntent intent)
    {
        _Data.Intents.RemoveAll(other => other.ProductId == intent.ProductId);
        _Data.Intents.Add(intent with { CreatedUtcTicks = NowTicks });
        Save();
    }

    public InappPurchaseIntent? GetIntent(string productId) => _Data.Intents.Find(intent => intent.ProductId == productId);

    public void RemoveIntent(string productId) => Remove(_Data.Intents, intent => intent.ProductId == productId);

    public InappOrderRecord? GetOrder(string transactionId) => _Data.Orders.Find(order => order.TransactionId == transactionId);

    /// <param name="productId">Used only if the order has no record yet.</param>
    /// <param name="iapCountAfterGrant">Null keeps the recorded count.</param>
    public void SetOrderState(string transactionId, string? productId, InappOrderState state, int? iapCountAfterGrant = null)
    {
        var known = GetOrder(transactionId);
        int count = iapCountAfterGrant ?? known?.IapCountAfterGrant ?? 0;
        // The known product id wins over the argument, and a null count keeps the old one: a
        // Granted record with count 8 that is set to Sent still has 8.
        var record = new InappOrderRecord(transactionId, known?.ProductId ?? productId, state, count, NowTicks);
        if (known == null)
            _Data.Orders.Add(record);
        else
            _Data.Orders[_Data.Orders.IndexOf(known)] = record;
        Save();
    }

    public void RemoveOrders(Predicate<InappOrderRecord> predicate) => Remove(_Data.Orders, predicate);

    private static Data? Read(string text)
    {
        try
        {
            var data = text == "" ? null : JsonSerializer.Deserialize<Data>(text, Json);
            // The serializer's null checks don't cover list elements, and a null one would break
            // the lookups.
            data?.Intents.RemoveAll(intent => intent is null);
            data?.Orders.RemoveAll(order => order is null);
            return data;
        }
        catch (JsonException exception)
        {
            EngineLog.Error($"Can't read in-app purchase journal: {exception}");
            return null;
        }
    }

    private void Remove<T>(List<T> records, Predicate<T> predicate)
    {
        // Without a match nothing is written.
        if (records.RemoveAll(predicate) > 0)
            Save();
    }

    private void Save()
    {
        _preferences.Set(_key, JsonSerializer.Serialize(_Data, Json));
        _preferences.Save();
    }

    private sealed record Data(List<InappPurchaseIntent> Intents, List<InappOrderRecord> Orders);
}
