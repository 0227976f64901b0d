namespace GameServerCommon.Services.Configuration;

/// <summary>Names the file from which a server reads a record. The record's defaults apply if the file is unusable.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ServerConfigurationAttribute(string fileName) : Attribute
{
    public string FileName { get; } = fileName;
}
