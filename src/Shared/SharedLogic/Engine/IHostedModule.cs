namespace MorvelLib.SharedLogicBase;

/// <summary>What only the engine may do to a module.</summary>
internal interface IHostedModule : ISharedLogicModule
{
    Container Container { set; }

    /// <summary>The state itself and not a copy, for upgraders to change.</summary>
    object LiveState { get; }
}
