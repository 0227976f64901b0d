namespace MorvelLib.SharedLogicBase;

/// <summary>Why the rules refused a command.</summary>
public enum SharedLogicExceptionType
{
    WRONG_COMMANDS_ORDER = 0,
    LOST_COMMANDS = 1,
    PROMO_CODE_ERROR = 2,
}

/// <summary>A command that the rules refuse to run.</summary>
public sealed class SharedLogicException(SharedLogicExceptionType exceptionType, string message) : Exception(message)
{
    public SharedLogicExceptionType ExceptionType { get; } = exceptionType;
}
