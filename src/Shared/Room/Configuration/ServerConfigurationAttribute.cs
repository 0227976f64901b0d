namespace GameServerCommon.Services.Configuration;

/// <summary>Names the file from which a server reads a record. What the record's constructor sets serves when the file does not.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ServerConfigurationAttribute(string fileName) : Attribute
{
    public string FileName { get; } = fileName;
}
