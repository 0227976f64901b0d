namespace S;

/// <summary>Part of the protocol, but no module handles it.</summary>
[Record]
public sealed class CurrencyModule_Reset;
