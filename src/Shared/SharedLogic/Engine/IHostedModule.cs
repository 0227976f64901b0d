namespace MorvelLib.SharedLogicBase;

/// <summary>The module operations that are reserved for the engine.</summary>
internal interface IHostedModule : ISharedLogicModule
{
    Container Container { set; }

    /// <summary>The state itself and not a copy, for upgraders to change.</summary>
    object LiveState { get; }
}
