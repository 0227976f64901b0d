using System.Text.Json.Nodes;

namespace Brakmoor.Shared.Tests.SharedLogic;

/// <summary>Plays on a long-lived engine, as the client does, and replays on one rebuilt from bytes, as the backend does.</summary>
/// <remarks>
/// The hashes diverge as soon as a read writes, or a rule depends on something that is not saved. Set the player up first: once
/// the twin is created, only commands may change the state.
/// </remarks>
public sealed class TwinReplay(TestPlayer client)
{
    private TestPlayer _backend = client.Restarted();
    private int _replayed = client.Log.Count;

    /// <summary>Runs commands, and any reads between them, on the client; then compares the backend's replay with it.</summary>
    public TwinReplay Batch(Action<TestPlayer> play)
    {
        play(client);
        var batch = client.Log.Skip(_replayed).ToList();
        _replayed = client.Log.Count;

        _backend = _backend.Restarted();
        _backend.Engine.ApplyCommands(batch);
        if (_backend.Engine.GetStateControlHash() != client.Engine.GetStateControlHash())
            Assert.Fail($"The states differ after {client.Engine.CommandsInJson(batch)}\n{string.Join('\n', Differences())}");
        return this;
    }

    private static JsonObject StatesOf(TestPlayer player) => JsonNode.Parse(player.Engine.StateInJson())!["modules"]!.AsObject();

    private IEnumerable<string> Differences()
    {
        var replayed = StatesOf(_backend);
        return
            from state in StatesOf(client)
            let onClient = state.Value?.ToJsonString()
            let onBackend = replayed[state.Key]?.ToJsonString()
            where onClient != onBackend
            select $"{state.Key}\n  client:  {onClient}\n  backend: {onBackend}";
    }
}
