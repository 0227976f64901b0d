/*
 * Runs the named stories, or both if none is named, and turns a PlayException into a message and
 * exit code 1. The stories share one temporary data folder, in which each uses subfolders of its
 * own, while pictures and logs go to the report folder. Other exceptions pass through, but the
 * temporary folder is deleted even then.
 */
namespace Brakmoor.Playground.RealGame;

/// <summary>Plays the program itself with real keys and clicks, and keeps the logs and a picture of every milestone.</summary>
internal static class RealGameRun
{
    [ConsoleRun("real-game", "FOLDER [--game PROGRAM] [newcomer] [together]")]
    private static int Run(string[] arguments)
    {
        if (arguments is not [var reportFolder, .. var stories])
            return ConsoleRun.WrongArguments;

        // The option counts only right after the folder. It has to be applied before a story
        // begins, since GameProcess reads Programs.Client when it starts the game.
        if (stories is ["--game", var program, .. var rest])
        {
            Programs.Client = program;
            stories = rest;
        }

        Directory.CreateDirectory(reportFolder);
        var data = Directory.CreateTempSubdirectory("brakmoor-");
        try
        {
            if (stories is [] || stories.Contains("newcomer"))
                new NewcomerStory(data.FullName, reportFolder).Play();
            if (stories is [] || stories.Contains("together"))
                new TogetherStory(data.FullName, reportFolder).Play();
        }
        catch (PlayException failure)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
        catch (AggregateException failures) when (failures.InnerExceptions.All(failure => failure is PlayException))
        {
            // TogetherStory plays in two parallel tasks, so both games may have failed, and each
            // has its own message.
            foreach (var failure in failures.InnerExceptions)
                Console.Error.WriteLine(failure.Message);
            return 1;
        }
        finally
        {
            data.Delete(recursive: true);
        }

        return 0;
    }
}
