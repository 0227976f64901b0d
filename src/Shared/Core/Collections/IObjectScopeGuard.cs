namespace ServerShared;

/// <summary>Holds something until it is disposed.</summary>
public interface IObjectScopeGuard : IDisposable;
