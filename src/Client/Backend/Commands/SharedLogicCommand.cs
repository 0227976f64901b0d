namespace MorvelLib.SharedLogicClient;

/// <summary>Every change that the client can make to the player's state: a class for each module, a method for each command.</summary>
/// <remarks>A command runs at once. While the processor is blocked nothing runs, and the result is the type's default.</remarks>
public static partial class SharedLogicCommand
{
    public static CommandProcessor CommandProcessor => CommandProcessor.Instance;

    private static void Run<TCommand>(TCommand command) where TCommand : class => Run<object, TCommand>(command);

    private static TResult? Run<TResult, TCommand>(TCommand command) where TCommand : class =>
        CommandProcessor.Process<TResult, TCommand>(command);
}
