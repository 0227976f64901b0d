using System.Diagnostics;
using System.Text.Json;
using Brakmoor.Services.Hosting;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Testing.Online;

namespace Brakmoor.Playground.Online;

/// <summary>
/// Scripted clients that fill rooms from a process of their own, so that their garbage collections do not pause the server.
/// That process asks for tickets on its standard output, and fights until its standard input is closed.
/// </summary>
internal sealed class Crowd() : BattleClientsRig(TimeProvider.System)
{
    public const int Seats = 12;

    private const string RunName = "room-load-clients";

    /// <summary>Starts the process, and returns when all its rooms are fighting.</summary>
    public static Process Start(int rooms, BattleServices services)
    {
        string[] arguments = [typeof(Crowd).Assembly.Location, RunName, $"{rooms}"];
        var command = new ProcessStartInfo("dotnet", arguments) { RedirectStandardInput = true, RedirectStandardOutput = true };
        var process = Process.Start(command)!;
        while (Guid.TryParse(process.StandardOutput.ReadLine(), out var playerId))
            process.StandardInput.WriteLine(JsonSerializer.Serialize(services.IssueTicket(playerId)));
        return process;
    }

    /// <summary>Ends the process and prints its report. Returns whether all its clients stayed connected and in their budget.</summary>
    public static bool Finish(Process process)
    {
        process.StandardInput.Close();
        Console.Write(process.StandardOutput.ReadToEnd());
        process.WaitForExit();
        return process.ExitCode == 0;
    }

    protected override BattleTicket IssueTicket(Guid playerId)
    {
        Console.WriteLine(playerId);
        return JsonSerializer.Deserialize<BattleTicket>(Console.ReadLine()!)!;
    }

    [ConsoleRun(RunName, "ROOMS")]
    private static int Run(string[] arguments)
    {
        if (arguments is not [var text] || !int.TryParse(text, out int rooms))
            return ConsoleRun.WrongArguments;

        using var crowd = new Crowd();
        RunningMatch[] matches = [.. Enumerable.Range(0, rooms).Select(_ => crowd.StartMatch(Seats))];
        ScriptedFighter[] fighters = [.. matches.SelectMany(match => match.Clients, (match, client) => new ScriptedFighter(match, client))];
        Console.WriteLine("fighting");

        var traffic = new TrafficMeter(crowd.Clients[^1].Statistics);
        for (var end = System.Threading.Tasks.Task.Run(Console.ReadLine); !end.IsCompleted; Thread.Sleep(1))
            Array.ForEach(fighters, fighter => fighter.Update());

        int connected = crowd.Clients.Count(client => client.Connection.IsConnected);
        Console.WriteLine($"a client                 {traffic}");
        Console.WriteLine($"still connected          {connected} of {fighters.Length}");
        return traffic.IsInBudget && connected == fighters.Length ? 0 : 1;
    }
}
