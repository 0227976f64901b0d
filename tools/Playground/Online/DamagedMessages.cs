using System.Net;
using System.Net.Sockets;
using Brakmoor.Shared.Realtime;
using Brakmoor.Testing.Online;
using Brakmoor.Testing.Room;
using GameServerProtocol;
using LiteNetLib;
using MorvelLib.MatchmakerShared;
using Tarvex.Matchmaking;

namespace Brakmoor.Playground.Online;

/// <summary>Floods the matchmaker and the room server with damaged messages during a match, and watches the memory.</summary>
internal sealed class DamagedMessages : IDisposable
{
    private const int Rounds = 5, MessagesPerRound = 2500, MessagesPerStep = 25;
    private const double AllowedGrowthMegabytes = 1;

    private readonly BattleServicesRig _rig = new(new ManualTime());
    private readonly UdpClient _stranger = new(new IPEndPoint(IPAddress.Loopback, 0));
    private readonly Random _random = new(1);

    public void Dispose()
    {
        _stranger.Dispose();
        _rig.Dispose();
    }

    [ConsoleRun("damaged-messages")]
    private static int Run(string[] arguments)
    {
        using var run = new DamagedMessages();
        return run.Flood() ? 0 : 1;
    }

    /// <summary>The first round fills the pools, and growth is counted from its end.</summary>
    private bool Flood()
    {
        var match = _rig.StartMatch(humans: 2);
        var (honest, vandal) = (match.Clients[0], match.Clients[1]);
        List<double> megabytes = [];
        for (int round = 1; round <= Rounds; round++)
        {
            SendRound(vandal);
            int warnings = _rig.Log.Warnings.Count;
            _rig.Log.Warnings.Clear();
            megabytes.Add(GC.GetTotalMemory(forceFullCollection: true) / 1e6);
            Console.WriteLine($"{round * MessagesPerRound,6} at each port: {megabytes[^1]:0.00} MB, {warnings} warnings");
        }

        int updates = 0;
        honest.MessageReceived += _ => updates++;
        _rig.RunFor(1000);
        Console.WriteLine($"The other player got {updates} messages in the next second; {_rig.Log.Errors.Count} errors");
        Array.ForEach([.. _rig.Log.Errors.Distinct().Take(3)], Console.WriteLine);
        return updates > 0 && _rig.Log.Errors.Count == 0 && megabytes[^1] - megabytes[0] < AllowedGrowthMegabytes;
    }

    private void SendRound(RoomClient vandal)
    {
        var request = ValidRecords.Request(Guid.NewGuid(), vandal.UserId);
        byte[] registration = new ClientMatchmakerRegister<QVMatchmakerRequest> { MatchParams = request }.Serialize();
        byte[] frame = [.. BitConverter.GetBytes(registration.Length), .. registration];
        byte[] report = MessageCodec.Write(new SetProjectileStatus { ProjectileStatus = new() { Damage = [default] } });
        byte[] packet = [(byte)PacketKind.Event, MessageSettings.ClientToServerCode, .. report];
        for (int sent = 1; sent <= MessagesPerRound; sent++)
        {
            SendToMatchmaker(Damage(frame), vandal.Ticket.MatchmakerPort);
            _stranger.Send(Damage(packet), new IPEndPoint(IPAddress.Loopback, vandal.Ticket.RoomsPort));
            vandal.Connection.Send(Damage(packet), DeliveryMethod.Unreliable);
            if (sent % MessagesPerStep == 0)
                _rig.Step();
        }
    }

    /// <summary>Returns when the matchmaker has closed the connection.</summary>
    private static void SendToMatchmaker(byte[] bytes, int port)
    {
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Connect(IPAddress.Loopback, port);
        socket.Send(bytes);
        try
        {
            socket.Shutdown(SocketShutdown.Send);
            new NetworkStream(socket).CopyTo(Stream.Null);
        }
        catch (Exception exception) when (exception is IOException or SocketException)
        {
            // Closing with unread bytes resets the connection.
        }
    }

    private byte[] Damage(byte[] valid)
    {
        byte[] bytes = valid[..(_random.Next(4) == 0 ? _random.Next(1, valid.Length) : valid.Length)];
        for (int left = _random.Next(1, 4); left > 0; left--)
            bytes[_random.Next(bytes.Length)] = (byte)_random.Next(256);
        return bytes;
    }
}
